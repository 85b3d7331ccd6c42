/*
 * Asks the map manager to open levels, and looks at where the player ends up. A level that can be
 * read must reach play; one whose file or document cannot be had must leave the menu in place with
 * its input switched on, or the player would be stuck.
 */
#include "play/map_manager.h"

#include "level/level_fixture.h"
#include "story/mission_manager.h"

#include <gtest/gtest.h>

namespace {

struct MapManagerTest : testing::Test {
    MapManagerTest() {
        // The first level names a file that can be opened and the second one that cannot.
        level.engine->install(make<MissionManager>(Xml::parse(
            R"(<m><chapter NUMBER="1"><act NUMBER="1"><level NUMBER="1"><file>level_1_2.xml</file></level>
                <level NUMBER="2"><file>lost.xml</file></level></act></chapter></m>)")));
    }
    void choose(int number) {
        maps->play(make<PlayedLevel>(PlayedLevel::Kind::Story,
                                     level.engine->EngineMissionManager()->settingsOf(1, 1, number)));
        Loop::turn();
        // Steps until play begins, but at most 1000 times, so that a level that never opens ends
        // the wait instead of hanging the test.
        for (int i = 0; i < 1000 && level.world().state() != World::STATE_PLAY; ++i) level.step();
    }

    LevelFixture level;
    const Ref<MapManager> maps = make<MapManager>();
};

TEST_F(MapManagerTest, OpensALevelOfTheStory) {
    choose(1);
    EXPECT_EQ(level.world().state(), World::STATE_PLAY);
}

TEST_F(MapManagerTest, StaysInTheMenuWhenThereIsNoSuchLevel) {
    // Otherwise a state left from before could end the loop at once.
    level.world().setState(World::STATE_CLOSED);
    choose(2);
    EXPECT_TRUE(level.engine->isInNavigationMenu());
    EXPECT_TRUE(level.engine->inputEnabled());

    // This one has an owner but no document, so there is nothing to play.
    const auto unreached = make<PlayedLevel>(PlayedLevel::Kind::Friends);
    unreached->owner = "a friend";
    maps->play(unreached);
    EXPECT_TRUE(level.engine->isInNavigationMenu());
    EXPECT_TRUE(level.engine->inputEnabled());
}

}  // namespace
