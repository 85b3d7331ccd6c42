/*
 * Checks what an animated object does around its animations: telling their ends, pausing, starting
 * by itself after a wait, and passing movement and events on to parts and entities. Objects come
 * from inline data and are driven by handleEvent() and update() alone, without the engine.
 * Commands such as STOP and PAUSE travel as event names, so their exact spelling, blanks included,
 * decides what happens.
 */
#include "animated.h"
#include "entity_of_a_level.h"

namespace {

struct AnimObjectTest : Animated {
    // "bounce" starts two animations; "wait" is bound to the idle event.
    Ref<AnimEngineObjectInternal> ball() {
        read("<anim_description NAME='run'><type>FLIPBOOK</type>" + steps(1) + "</anim_description>" +
             "<anim_object NAME='ball'><animations>" + animation("run", "bounce") +
             animation("run", "bounce") + animation("run", "fly", "one_shot_loop") +
             "</animations></anim_object>");
        return make<AnimEngineObjectInternal>(registry.object("ball"));
    }
};

TEST_F(AnimObjectTest, TellsTheEndOfEachAnimationHoweverItComes) {
    struct Case {
        const char* what;
        const char* event;
        int ended;
        bool plays;
    };
    // "bounce" starts two animations and the callback is called for each, hence 2. Going on to
    // another event calls nothing back. The command that clears everything has two blanks; with
    // one it reads as a stop of an event named ALL_ANIMS, which isn't playing. A paused animation
    // still counts as playing.
    for (const Case& c : {Case{"another event", "fly", 0, true},
                          {"a stop of the event", "STOP bounce", 2, false},
                          {"a stop of another event", "STOP fly", 0, true},
                          {"clear all", "STOP  ALL_ANIMS", 2, false},
                          {"one blank too few", "STOP ALL_ANIMS", 0, true},
                          {"a pause", "PAUSE", 0, true}}) {
        SCOPED_TRACE(c.what);
        const auto thing = ball();
        int ended = 0;
        thing->handleEvent("bounce", {[&] { ++ended; }});
        thing->handleEvent(c.event);
        EXPECT_EQ(ended, c.ended);
        EXPECT_EQ(thing->hasActiveAnimPlaying(), c.plays);
        // Where nothing has ended so far the callbacks are still pending, and cleaning up must
        // drop them without a call.
        thing->cleanUp();
        EXPECT_EQ(ended, c.ended);
    }
}

TEST_F(AnimObjectTest, WhatAnEndStartsPlaysOn) {
    const auto thing = ball();
    // The callback runs while the stop is still being carried out, so what it starts must not be
    // swept away with the rest. "fly" loops and can't have ended by itself before the check.
    thing->handleEvent("bounce", {[&] { thing->handleEvent("fly"); }});
    thing->handleEvent("STOP  ALL_ANIMS");
    EXPECT_TRUE(thing->hasActiveAnimPlaying());
}

TEST_F(AnimObjectTest, StandsStillInAPauseAndGoesOnAfterIt) {
    const auto thing = object(steps(2), "one_shot");
    thing->handleEvent("go");
    thing->update(0);
    thing->handleEvent("PAUSE");
    // Unpaused, these 505 ms would take the animation through both of its 100 ms steps and to its
    // end.
    for (int i = 0; i < 5; ++i) thing->update(101);
    EXPECT_EQ(thing->getBitmap()->x(), 0);
    thing->handleEvent("UNPAUSE");
    thing->update(101);
    EXPECT_EQ(thing->getBitmap()->x(), 1);
}

TEST_F(AnimObjectTest, StartsWaitingAnimationsByThemselves) {
    // Equal bounds leave nothing to chance: the wait is 100 ms each time.
    const std::string wait = "<random_min>100</random_min><random_max>100</random_max>";
    for (const char* event : {"idle", "timed"}) {
        SCOPED_TRACE(event);
        std::string bound = animation("run", event);
        // animation() has no parameter for the wait, so it is put in before the closing tag.
        bound.insert(bound.find("</animation>"), wait);
        read("<anim_description NAME='run'><type>FLIPBOOK</type>" + steps(1) + "</anim_description>" +
             "<anim_object NAME='owl'><animations>" + bound + "</animations></anim_object>");
        const auto owl = make<AnimEngineObjectInternal>(registry.object("owl"));
        std::string plays;
        for (int i = 0; i < 12; ++i) {
            owl->update(40);
            plays += owl->hasActiveAnimPlaying() ? '+' : '-';
        }
        // An idle one waits anew once nothing plays; a timed one just comes again.
        EXPECT_EQ(plays, std::string(event) == "idle" ? "---+++----++" : "--++++++++++");
    }
}

TEST_F(AnimObjectTest, PartsTurnAndMoveWithTheirOwner) {
    const auto owner = object("<step><rotate>90</rotate><shift_x>5</shift_x></step>", "one_shot");
    const auto part = object("<step><shift_x>10</shift_x></step>", "one_shot");
    const auto ownersEntity = make<EntityOfALevel>(), partsEntity = make<EntityOfALevel>();
    owner->SetParentEntity(ownersEntity.get());
    part->SetParentEntity(partsEntity.get());
    owner->attachSubObject(part.get());
    // The part gets neither an event nor an update of its own: both reach it through the owner
    // that it is attached to.
    owner->handleEvent("go");
    owner->update(0);
    // The owner's step and the entity that it has turned both count.
    EXPECT_DOUBLE_EQ(std::abs(partsEntity->sprite()->rotation()), 180);
    // Turned by 90 and 90 degrees, the part's shift of 10 points to -10, and the owner's shift of
    // 5 makes it -5. The rotation is compared without its sign, as 180 and -180 are the same turn.
    EXPECT_NEAR(partsEntity->sprite()->x(), -5, 1e-9);
    EXPECT_NEAR(partsEntity->sprite()->y(), 0, 1e-9);
}

TEST_F(AnimObjectTest, SendsEventsToWhatItsEntityIsLinkedTo) {
    const auto thing = object("<step><event_linked>open</event_linked></step>", "one_shot");
    const auto entity = make<EntityOfALevel>(), exit = make<EntityOfALevel>();
    thing->handleEvent("go");  // nobody draws it yet
    thing->SetParentEntity(entity.get());
    thing->handleEvent("go");
    entity->linked = exit.get();
    thing->handleEvent("go");
    // The second "go" finds no link, so the entity itself hears the event; the third goes to the
    // exit alone. An entity strings together what it hears, so a double delivery would read
    // "openopen".
    EXPECT_EQ(entity->heard, "open");
    EXPECT_EQ(exit->heard, "open");
}

TEST_F(AnimObjectTest, AMirroredPictureKeepsItsPlace) {
    const auto thing = object("<step/>", "one_shot");
    thing->SetNaturalWH(10, 10);
    thing->SetImageFlip(true);
    // Going back to 1 shows that the shift which makes up for the mirroring doesn't add up from
    // one scaling to the next. At 2 the picture reaches from -10 to 10, still centred on its
    // origin.
    for (double scale : {1, 2, 1}) {
        thing->SetScale(scale, 1);
        thing->update(0);
        EXPECT_LT(thing->getBitmap()->scaleX(), 0);
        EXPECT_EQ(thing->getBitmap()->boundsIn(nullptr), (Rect{-5 * scale, -5, 10 * scale, 10}));
    }
}

}  // namespace
