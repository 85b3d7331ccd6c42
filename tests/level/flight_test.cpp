#include "level/door.h"
#include "level/level_fixture.h"

#include <cstdio>
#include <gtest/gtest.h>

namespace {

constexpr int FLIGHT_STEPS = 200;

// A launch onto a band whose carriers walk, step by step.
std::vector<Point> fly(double millisecondsPerFrame) {
    LevelFixture level;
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
    EXPECT_EQ(everyTwentieth(fly(1000.0 / 60)), R"(20: 237.5 497.8
40: 315.0 470.5
60: 392.5 509.8
80: 470.1 467.2
100: 547.6 443.8
120: 625.1 487.0
140: 760.0 580.0
160: 760.0 580.0
180: 760.0 580.0
200: 760.0 580.0
)");
}

}  // namespace
