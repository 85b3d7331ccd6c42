/*
 * Follows the character through waiting, flying and getting stuck. The fixture builds a level with
 * a cactus and steps it until the character stands on the entrance. The tests then launch it by
 * setting the flag directly, place or push its body, and count steps until the flag falls again,
 * which is how a lost try shows here.
 */
#include "level/collision_manager.h"
#include "level/door.h"
#include "level/level_fixture.h"
#include "level/render_entity.h"

#include <gtest/gtest.h>

namespace {

struct CharacterTest : testing::Test {
    CharacterTest() {
        // Level text gives places in pixels, 30 to a unit of the physics, so the cactus lies at
        // {6.67, 10}.
        level.load(LevelFixture::platforms() + LevelFixture::entity("cactus_mad", 200, 300));
        level.step(20);
    }

    Character& character() { return *level.entities().getLastCharacter(); }

    LevelFixture level;
};

TEST_F(CharacterTest, TouchesOnlyTheEntranceUntilItIsLaunched) {
    const Point waits = level.entities().getEntrance()->standingPlace(character().size());
    EXPECT_LT((character().position() - waits).length(), 0.05);
    character().setPosition({200 / 30.0, 220 / 30.0});  // above the cactus
    // It has come to rest while waiting, so its body is woken to make sure that it moves from the
    // new place.
    character().body()->setAwake(true);
    level.step(300);
    EXPECT_LT((character().position() - waits).length(), 0.05);
}

TEST_F(CharacterTest, LooksWhereItFlies) {
    struct Case {
        Point velocity;
        double side;
    };
    character().setLaunched(true);
    // The third case turns it back to the first side, so a side that sticks after one change would
    // fail.
    for (const Case& c : {Case{{5, -3}, 1}, {{-5, -3}, -1}, {{5, -3}, 1}}) {
        character().body()->setLinearVelocity(c.velocity);
        level.step();
        EXPECT_EQ(character().renderEntity()->sprite()->scaleX(), c.side);
    }
}

TEST_F(CharacterTest, ATryInWhichItComesToRestIsLostAfterFiveSecondsOfPlay) {
    character().setLaunched(true);  // and stays on the platform
    level.step(200);
    level.world().pauseWorld();
    level.step(600);
    level.world().unpauseWorld();
    EXPECT_TRUE(character().launched());
    // The 600 paused steps don't count. Play is now at 200 + 90 = 290 steps, short of the 300 that
    // make five seconds at 60 a second; the next 60 go past them.
    level.step(90);
    EXPECT_TRUE(character().launched());
    level.step(60);
    EXPECT_FALSE(character().launched());  // it waits for the next launch
}

TEST_F(CharacterTest, ATryInWhichItOnlyCreepsAlongIsLostToo) {
    character().setLaunched(true);
    character().body()->setAwake(true);
    character().body()->setLinearVelocity({-0.12, 0});
    const double start = character().position().x;
    level.step(240);
    // Leaving the radius doesn't save the try: it is outside at step 240 and lost by step 360 all
    // the same.
    EXPECT_LT(character().position().x, start - Character::STUCK_RADIUS);
    EXPECT_TRUE(character().launched());
    level.step(120);
    EXPECT_FALSE(character().launched());
}

TEST_F(CharacterTest, AfterEachTryInWhichItGotStuckTheNextOneComesAsSoon) {
    for (const bool hitsWallFirst : {false, true}) {
        SCOPED_TRACE(hitsWallFirst);
        if (hitsWallFirst) {
            // The second round first loses a try with the short delay. Nothing of that delay may
            // be left to shorten the wait after getting stuck.
            character().setLaunched(true);
            level.world().collisionManager()->lose(World::FAST_REINITIALIZE_DELAY);
            level.step(30);
        }
        character().setLaunched(true);
        // The cap ends the loop if the loss never comes, and the check for the pause below then
        // fails instead of the test hanging.
        for (int frames = 0; !level.world().isPaused() && frames < 400; ++frames) level.step();
        // The wait has to end between step 46 and step 50 of the pause, which is about 0.8
        // seconds.
        level.step(46);
        EXPECT_TRUE(level.world().isPaused());
        level.step(4);
        EXPECT_FALSE(level.world().isPaused());
    }
}

// Between a band, which throws it back harder than it is hit, and a board.
TEST_F(CharacterTest, ATryInWhichItHopsOnOneSpotForEverIsLostToo) {
    Xml document = Xml::parse(Files::readNow("data/map/try/band.xml").bytes);
    document.appendCopy(Xml::parse(LevelFixture::entity("platform_static", 510, 450, "", 0)));
    level.loadDocument(document);
    level.step(5);
    character().setPosition({17, 20});
    character().setLaunched(true);
    character().body()->setAwake(true);
    // The pointer is held for 2400 steps, longer than the 1700 + 600 = 2300 after its release that
    // end the try. So the time under the pointer can't have counted towards the loss.
    level.app.pointers().press({380, 700});
    level.step(2400);  // as long as the player moves something he may find a way on
    level.app.pointers().release({380, 700});
    level.step(1700);
    EXPECT_TRUE(character().launched());
    level.step(600);
    EXPECT_FALSE(character().launched());
}

}  // namespace
