// What the character wins and loses. How cannons, teleports and the rest play as a
// whole: see try_levels_test.cpp.

#include "level/cannon_rotator.h"
#include "level/collision_manager.h"
#include "level/door.h"
#include "level/level_fixture.h"
#include "level/obstacle.h"
#include "level/render_entity.h"

#include <gtest/gtest.h>

namespace {

// Throws the character at things and reads the outcome from the world. A pause tells that the try
// has ended, and getReachedExit() tells a win from a loss.
struct CollisionRulesTest : testing::Test {
    void load(const std::string& elements = {}) {
        level.load(LevelFixture::platforms() + elements);
        level.step(2);
    }

    Character& character() { return *level.entities().getLastCharacter(); }

    // In flight at a place in pixels.
    void throwFrom(Point pixels, Point velocity = {}) {
        // The launch comes first, as an unlaunched character touches nothing but the entrance.
        // Pixels are turned into units of 30, so {600, 300} becomes {20, 10}. The velocity is
        // already in units, with y growing downwards.
        character().setLaunched(true);
        character().setPosition(pixels * (1 / 30.0));
        character().body()->setAwake(true);
        character().body()->setLinearVelocity(velocity);
    }

    // Returns at the pause or after the given number of steps, whichever comes first, so callers
    // have to check which one it was.
    void stepUntilPaused(int frames = 90) {
        while (frames-- > 0 && !level.world().isPaused()) level.step();
    }

    // Gives the first entity of the kind in the order of the list. It throws when there is none,
    // so the reference can be used without a check.
    template <class T>
    T& find() {
        for (const Ref<PhysicEntity>& entity : level.entities().entityList()) {
            if (T* found = as<T>(entity)) return *found;
        }
        throw std::runtime_error("nothing of that kind");
    }

    LevelFixture level;
};

TEST_F(CollisionRulesTest, OnlyALandingFromAboveWins) {
    struct Case {
        const char* how;
        Point from, velocity;
        bool wins;
    };
    // A negative y is a way up: the last case rises against the underside at 14 units a second,
    // while the first three just drop from 480.
    for (const Case& c : {
             Case{"on its middle", {800, 480}, {}, true},
             Case{"on its edge", {870, 480}, {}, true},
             Case{"beside it", {925, 480}, {}, false},
             Case{"from the side", {650, 600}, {8, -2}, false},
             Case{"from below", {800, 720}, {0, -14}, false},
         }) {
        SCOPED_TRACE(c.how);
        // Each case gets a fresh level, so an exit reached in one can't be taken for a win in the
        // next.
        load();
        throwFrom(c.from, c.velocity);
        stepUntilPaused(60);
        EXPECT_EQ(character().getReachedExit(), c.wins);
    }
}

TEST_F(CollisionRulesTest, WhatKillsAndHowLongUntilTheNextTry) {
    struct Case {
        const char* what;
        Point from, velocity;
        double delay;
    };
    // Dangers cost 800 milliseconds and so does the bottom, while leaving by a side or the top
    // costs 300.
    for (const Case& c : {
             Case{"a cactus", {500, 200}, {}, 800},
             Case{"a death zone", {350, 200}, {}, 800},
             Case{"the bottom", {650, 700}, {}, 800},
             Case{"a side", {950, 300}, {10, 0}, 300},
             Case{"the top", {300, 60}, {0, -10}, 300},
         }) {
        SCOPED_TRACE(c.what);
        load(LevelFixture::entity("cactus_mad", 500, 400) +
             LevelFixture::entity("teleport_death", 350, 400, {}, 0));
        throwFrom(c.from, c.velocity);
        stepUntilPaused();
        ASSERT_TRUE(level.world().isPaused());
        EXPECT_FALSE(character().getReachedExit());
        // Counting starts at the pause. A wait can end only on a step, so the count may be off by
        // up to one and a half frames: 800 milliseconds are 48 frames of a sixtieth of a second.
        int frames = 0;
        for (; level.world().isPaused(); ++frames) level.step();
        EXPECT_NEAR(frames * App::FRAME, c.delay, App::FRAME * 1.5);
        // After the wait the character has to be ready for the next launch, whatever the loss has
        // done to it.
        EXPECT_FALSE(character().launched());
        EXPECT_TRUE(character().visible());
    }
}

TEST_F(CollisionRulesTest, FivePeppersCountAndEachTryHasThemAll) {
    std::string peppers;
    // Six in a column, from 150 down to 400 + 50, so that one fall from 60 passes through them
    // all.
    for (int i = 0; i < 6; ++i) peppers += LevelFixture::entity("red_pepper", 500, 150 + i * 60, {}, 0);
    load(peppers);
    // Counts the peppers that can still be seen. Caught ones stay in the entity list and are just
    // hidden, which is how the next try can show them again.
    const auto shown = [this] {
        const auto& all = level.entities().entityList();
        return std::count_if(all.begin(), all.end(), [](const Ref<PhysicEntity>& entity) {
            return entity->category() == "red_pepper" && entity->renderEntity()->visible();
        });
    };
    throwFrom({500, 60});
    stepUntilPaused();
    // The count stops at five although the sixth is touched and hidden too. Both are read during
    // the pause, before the next try resets them.
    EXPECT_EQ(level.world().numPeppersCaught(), 5);
    EXPECT_EQ(shown(), 0);
    level.step(60);
    EXPECT_EQ(level.world().numPeppersCaught(), 0);
    EXPECT_EQ(shown(), 6);
}

TEST_F(CollisionRulesTest, AnObstacleThatComesBackKillsWhoIsInItButNotInTheNextTry) {
    load(LevelFixture::entity("cactus_mad", 500, 400));
    auto& cactus = find<Obstacle>();
    // Puts the character inside the cactus while that is harmless, so that the contact exists
    // before the cactus turns deadly. The three steps let the contact begin.
    const auto flyInto = [&] {
        cactus.setDeadly(false);
        cactus.setVisible(false);
        throwFrom({500, 380}, {0, -1});
        level.step(3);
        EXPECT_FALSE(level.world().isPaused());
    };
    flyInto();
    // No new contact starts here, so the loss must come from the one that is already there.
    cactus.setDeadly(true);
    level.step(2);
    EXPECT_TRUE(level.world().isPaused());

    level.step(60);
    flyInto();
    // The try is restarted while the character still touches the cactus. If that contact were
    // remembered, turning deadly would end the new try.
    level.world().reinitializePlay();
    cactus.setDeadly(true);
    level.step(5);
    EXPECT_FALSE(level.world().isPaused());
}

TEST_F(CollisionRulesTest, ATeleportHandsOnOnlyWhomItCanAndOnlyOnce) {
    // The shared set number is what makes entrance and exit partners.
    const std::string pair = "<objectSet>1</objectSet>";
    struct Case {
        const char* what;
        std::string elements;
        bool arrives, loses;
    };
    // With a partner the character must be taken before it falls on to the cactus at 520. Without
    // one the try is lost, and a death zone in the same place wins over a working pair.
    for (const Case& c : {
             Case{"behind it lies a cactus",
                  LevelFixture::entity("teleport_entrance", 500, 400, pair, 0) +
                      LevelFixture::entity("teleport_exit", 300, 200, pair, 0) +
                      LevelFixture::entity("cactus_mad", 500, 520),
                  true, false},
             Case{"it has no partner", LevelFixture::entity("teleport_entrance", 500, 400, {}, 0), false,
                  true},
             Case{"a death zone lies in it",
                  LevelFixture::entity("teleport_entrance", 500, 400, pair, 0) +
                      LevelFixture::entity("teleport_exit", 300, 200, pair, 0) +
                      LevelFixture::entity("teleport_death", 500, 400, {}, 0),
                  false, true},
         }) {
        SCOPED_TRACE(c.what);
        load(c.elements);
        throwFrom({500, 330}, {0, 12});
        bool arrived = false, lost = false;
        for (int frame = 0; frame < 150 && !arrived && !lost; ++frame) {
            level.step();
            // It starts at 500 and the exit lies at 300, so being left of 350 means that it came
            // out there. It must be visible too, as a hidden character hasn't arrived yet.
            arrived = character().visible() && character().position().x * 30 < 350;
            lost = level.world().isPaused();
        }
        EXPECT_EQ(arrived, c.arrives);
        EXPECT_EQ(lost, c.loses);
        if (!c.loses) continue;
        level.step(60);  // the next try isn't ended by what the last one has left
        // Thrown clear of the entrance, it has to fly for 50 steps without a pause. A loss or a
        // passage still pending from the last try would show up here.
        throwFrom({300, 300}, {0, -1});
        level.step(50);
        EXPECT_FALSE(level.world().isPaused());
    }
}

TEST_F(CollisionRulesTest, ATryThatIsLostInACannonLetsGoOfTheCharacter) {
    load(LevelFixture::entity("cannon_rotator", 500, 400, {}, 0));
    throwFrom({500, 330});
    level.step(30);
    // The cannon holds the character hidden at this point, so the loss hits it in the middle of
    // its stay.
    EXPECT_TRUE(find<CannonRotator>().isOccupied());
    EXPECT_FALSE(character().visible());
    level.world().collisionManager()->lose(0);
    level.step(30);
    EXPECT_FALSE(find<CannonRotator>().isOccupied());
    // What its animations still have to tell comes too late.
    level.world().collisionManager()->onShootFromCannon();
    // Both calls stand for the end of an animation that the lost try had started, and they come
    // when no one is in the cannon any more.
    level.world().collisionManager()->teleportEnded();
    throwFrom({600, 100});
    level.step(10);
    // From 100 it must have fallen by more than 2 pixels in ten steps, so neither late call holds
    // it in the air or moves it elsewhere.
    EXPECT_GT(character().position().y * 30, 102);
}

}  // namespace
