#include "objects/door.h"
#include "world/level_fixture.h"

#include <cstdio>
#include <gtest/gtest.h>

namespace {

constexpr int FLIGHT_STEPS = 200;

// A launch onto a band whose carriers walk, step by step.
std::vector<Point> fly(double millisecondsPerFrame) {
    LevelFixture level(GombleEngine::STATE_FRIEND_LEVEL);
    level.loadPackaged("try/automated");
    level.step(10, millisecondsPerFrame);
    const Point platform = level.entities().getEntrance()->position() * 30;
    const Point drag = {-22, 128};
    level.app.pointers().press(platform);
    level.app.pointers().move(platform + drag);
    level.step(3, millisecondsPerFrame);
    level.app.pointers().release(platform + drag);
    std::vector<Point> flight;
    for (int i = 0; i < FLIGHT_STEPS; ++i) {
        level.step(1, millisecondsPerFrame);
        flight.push_back(level.entities().getLastCharacter()->body()->position() * 30);
    }
    return flight;
}

std::string everyTwentieth(const std::vector<Point>& flight) {
    std::string text;
    for (size_t i = 19; i < flight.size(); i += 20) {
        char line[40];
        std::snprintf(line, sizeof line, "%zu: %.1f %.1f\n", i + 1, flight[i].x, flight[i].y);
        text += line;
    }
    return text;
}

TEST(Flight, IsTheSameStepForStepAtAnyFrameRate) {
    const std::vector<Point> flight = fly(1000.0 / 60);
    for (double milliseconds : {4.0, 16.0, 100.0}) {
        SCOPED_TRACE(milliseconds);
        EXPECT_EQ(fly(milliseconds), flight);
    }
}

// Challenges are won by repeating what has worked before. After a wanted change of the
// physics, take over the flight that this test prints.
TEST(Flight, IsStillTheOneThatWasRecorded) {
    EXPECT_EQ(everyTwentieth(fly(1000.0 / 60)), R"(20: 253.0 473.0
40: 346.0 420.9
60: 439.0 435.4
80: 532.1 502.3
100: 625.1 438.9
120: 718.1 442.0
140: 811.2 511.9
160: 860.0 580.0
180: 860.0 580.0
200: 860.0 580.0
)");
}

}  // namespace
