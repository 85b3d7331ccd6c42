/*
 * Feeds made-up flights to the recorder that finds places for peppers along the way of the
 * character. The level is opened in the editor and played from there. The tests then set the
 * position by hand and update the recorder after each point, without stepping the level in
 * between, and ask for the peppers by number, starting at 1.
 */
#include "level/coordinate_calculator.h"

#include "editor/editor_world.h"
#include "level/level_fixture.h"

#include <gtest/gtest.h>

namespace {

struct CoordinateCalculatorTest : testing::Test {
    CoordinateCalculatorTest() {
        level.openInEditor(Xml::parse("<World>" + LevelFixture::platforms() +
                                      LevelFixture::entity("cactus_mad", 600, 300) + "</World>"));
        playCurrentEditorMap(level.world());
        level.waitForLevel();
        level.step(2);
        level.entities().getLastCharacter()->setLaunched(true);
    }
    // The flight, a point a frame; nothing else moves meanwhile.
    void fly(double from, double to, double y = 10) {
        // The end is left out: from 4 to 14 makes ten points, 4 to 13.
        for (double x = from; x < to; ++x) {
            level.entities().getLastCharacter()->setPosition({x, y});
            recorder().update();
        }
    }
    CoordinateCalculator& recorder() { return *level.world().mubosCalculator(); }
    // A pepper without a place gives -1, which no flight here passes through.
    double pepper(int number) { return recorder().getMubosCoordinate(number).value_or(Point{-1, 0}).x; }

    LevelFixture level;
};

TEST_F(CoordinateCalculatorTest, SpreadsFivePeppersOverTheFlight) {
    EXPECT_EQ(pepper(1), -1);
    fly(4, 14, 3);
    // Ten points for five peppers make two for each, and the second of each pair is taken: 5 of 4
    // and 5, 7 of 6 and 7.
    EXPECT_EQ((std::vector{pepper(1), pepper(2), pepper(3), pepper(4), pepper(5)}),
              (std::vector<double>{5, 7, 9, 11, 13}));
    recorder().clearCoordinateTable();
    EXPECT_EQ(pepper(1), -1);
}

TEST_F(CoordinateCalculatorTest, KeepsPeppersOutOfOtherThings) {
    // The cactus at pixel {600, 300} is {20, 10} in units, right on the line of this flight.
    fly(17, 24);  // past the cactus at 20
    for (int number = 1; number <= 3; ++number) EXPECT_GT(std::abs(pepper(number) - 20), 1.5) << number;
}

TEST_F(CoordinateCalculatorTest, FollowsOnlyALaunchedCharacterThatHasntLanded) {
    level.entities().getLastCharacter()->setLaunched(false);
    fly(4, 8);
    level.entities().getLastCharacter()->setLaunched(true);
    // Launched again, but now counted as landed, so this second flight must leave the table empty
    // as well.
    level.entities().getLastCharacter()->setReachedExit(true);
    fly(4, 8);
    EXPECT_EQ(pepper(1), -1);
}

}  // namespace
