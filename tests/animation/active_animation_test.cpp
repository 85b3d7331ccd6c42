/*
 * Plays animations built from inline data and compares what the bitmap shows, frame by frame, with
 * what each playback setting promises. Each test binds its steps to the event "go", sends it and
 * then updates by hand; as steps() shifts step i by i, the bitmap's x reads as the index of the
 * step on show. Flipbook tests pass the milliseconds straight to update(), while tween tests go
 * through frame(), which also moves the manual clock and turns the loop before it updates.
 */
#include "animated.h"

namespace {

using FlipbookTest = Animated;
using TweenTest = Animated;

// A step lasts until its time has been passed, not just reached; the first update
// only shows it, and what is left of a frame doesn't count for the next step.
TEST_F(FlipbookTest, KeepsTheRhythmThatTheDataCountsOn) {
    const auto thing = object(steps(3), "one_shot");
    thing->handleEvent("go");
    std::string shown;
    for (int i = 0; i < 10; ++i) {
        thing->update(40);
        shown += thing->hasActiveAnimPlaying() ? std::to_string(int(thing->getBitmap()->x())) : "-";
    }
    // The first update counts no time, the next two bring 40 and 80 ms, and the fourth passes 100
    // with 120. The 20 ms left over are dropped; if they were kept, the third step would end one
    // update sooner and give "00011122--".
    EXPECT_EQ(shown, "000111222-");
}

TEST_F(FlipbookTest, WalksItsStepsAsThePlaybackSays) {
    struct Case {
        const char* playback;
        int steps, start;
        const char* shown;
    };
    // The start counts from 1, but the digits shown count from 0. A loop returns to its start step
    // and not to the first: 3 of 5 gives 2, 3, 4 and then 2 again. A ping-pong shows its turning
    // step once, and one that starts on its last step ends after it.
    for (const Case& c : {Case{"one_shot", 3, 1, "012------"},
                          {"one_shot", 3, 2, "12-------"},
                          {"one_shot_loop", 5, 3, "234234234"},
                          {"ping_pong", 4, 1, "0123210--"},
                          {"ping_pong_loop", 4, 1, "012321012"},
                          {"ping_pong_loop", 2, 1, "010101010"},
                          {"ping_pong", 1, 1, "0--------"},
                          {"ping_pong", 3, 3, "2--------"},
                          {"ping_pong_loop", 1, 1, "000000000"},
                          {"static", 3, 2, "1--------"}}) {
        SCOPED_TRACE(std::string(c.playback) + " from step " + std::to_string(c.start));
        const auto thing = object(steps(c.steps), c.playback, "FLIPBOOK", c.start);
        thing->handleEvent("go");
        // This takes up the first update, which counts no time, so that the readings below begin
        // with the start step.
        thing->update(0);
        std::string shown;
        for (int i = 0; i < 9; ++i) {
            shown += thing->hasActiveAnimPlaying() ? std::to_string(int(thing->getBitmap()->x())) : "-";
            // One more than the 100 ms of a step, since a step that has just reached its time
            // stays on.
            thing->update(101);
        }
        EXPECT_EQ(shown, c.shown);
    }
}

// The second step names only the shift, so the alpha of 0.5 and the hiding must last from the
// first. A hide of 1 hides and a hide of 2 shows again; leaving it out does neither.
TEST_F(FlipbookTest, LeavesAloneWhatAStepDoesNotSay) {
    const auto thing = object(
        "<step><alpha>0.5</alpha><shift_x>7</shift_x><hide>1</hide></step><step><shift_x>8</shift_x></step>"
        "<step><hide>2</hide></step>",
        "one_shot");
    thing->handleEvent("go");
    thing->update(0);
    EXPECT_FALSE(thing->getBitmap()->visible());
    // These steps name no time, so a single millisecond takes the animation to the next one.
    thing->update(1);
    EXPECT_EQ(thing->getBitmap()->alpha(), 0.5);
    EXPECT_EQ(thing->getBitmap()->x(), 8);
    EXPECT_FALSE(thing->getBitmap()->visible());
    thing->update(1);
    EXPECT_TRUE(thing->getBitmap()->visible());
}

// Without the check the step would go on to start effects for an object that it
// no longer has.
TEST_F(FlipbookTest, AStepMayStopItsOwnAnimation) {
    const auto thing = object(steps(1) +
                                  "<step><event_self>STOP go</event_self><trigger_fx>none</trigger_fx>"
                                  "<trigger_particle_fx><name>none</name></trigger_particle_fx></step>",
                              "one_shot_loop");
    int ended = 0;
    thing->handleEvent("go", {[&] { ++ended; }});
    thing->update(0);
    // This passes the 100 ms of the first step and enters the second, which stops the event it is
    // played by. A loop doesn't end by itself, so the one end counted below can come only from
    // that STOP.
    thing->update(101);
    EXPECT_FALSE(thing->hasActiveAnimPlaying());
    EXPECT_EQ(ended, 1);
}

TEST_F(FlipbookTest, StepsThatStartEachOtherEndSomewhere) {
    // The step sends the very event that it is bound to, so starting it asks for another start
    // from within the first. What is checked is that handleEvent() comes back at all and leaves
    // something playing.
    const auto thing = object("<step><event_self>go</event_self></step>", "one_shot");
    thing->handleEvent("go");
    EXPECT_TRUE(thing->hasActiveAnimPlaying());
}

TEST_F(TweenTest, GlidesToEachStepAndHoldsTheLast) {
    const auto thing = object(
        "<step><nextstep>100</nextstep><shift_x>0</shift_x></step>"
        "<step><nextstep>50</nextstep><shift_x>10</shift_x><alpha>0.5</alpha></step>",
        "one_shot", "TWEEN");
    thing->handleEvent("go");
    frame(*thing, 0);
    struct Moment {
        double milliseconds, x, alpha;
        bool plays;
    };
    // The first step says nothing of the alpha: it glides from what is shown.
    for (const Moment& m :
         {Moment{50, 5, 0.75, true}, {50, 10, 0.5, true}, {40, 10, 0.5, true}, {20, 10, 0.5, false}}) {
        // The time is that of one frame, not a total. After 50 of 100 ms both values are halfway:
        // x at 5, and alpha at 0.75 between 1 and 0.5. The last step then holds for its own 50 ms:
        // 40 still play, 60 do not.
        frame(*thing, m.milliseconds);
        EXPECT_DOUBLE_EQ(thing->getBitmap()->x(), m.x);
        EXPECT_DOUBLE_EQ(thing->getBitmap()->alpha(), m.alpha);
        EXPECT_EQ(thing->hasActiveAnimPlaying(), m.plays);
    }
}

TEST_F(TweenTest, GoesRoundFromItsLastStepToItsStart) {
    const auto thing = object(steps(2), "one_shot_loop", "TWEEN");
    thing->handleEvent("go");
    std::vector<double> shown;
    for (int i = 0; i < 6; ++i) {
        frame(*thing, 50);
        shown.push_back(thing->getBitmap()->x());
    }
    // Each glide takes 100 ms, so a frame of 50 covers half of it. The way from 1 back to 0 is a
    // glide like the others, not a jump.
    EXPECT_EQ(shown, std::vector<double>({0.5, 1, 0.5, 0, 0.5, 1}));
}

TEST_F(FlipbookTest, EndsWhatStartsItselfTwiceEachTime) {
    // Two animations hang on the event and both send it again, so unchecked starts would double
    // each time: 2, 4, 8 and on. object() binds only one animation, hence the data written out
    // here.
    read(
        "<anim_description NAME='run'><type>FLIPBOOK</type><step><event_self>go</event_self></step>"
        "</anim_description><anim_object NAME='thing'><animations>" +
        animation("run", "go") + animation("run", "go") + "</animations></anim_object>");
    const auto thing = make<AnimEngineObjectInternal>(registry.object("thing"));
    thing->handleEvent("go");
    thing->update(0);
    EXPECT_TRUE(thing->hasActiveAnimPlaying());
    thing->cleanUp();
}

}  // namespace
