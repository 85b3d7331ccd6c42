/*
 * Turns drags of known length and direction into launches and compares the impulse, the point
 * where the pull stops and the tilt of the platform with worked numbers.
 */
#include "level/aim.h"

#include <gtest/gtest.h>

namespace {

Aim dragged(double x, double y) {
    return {.start = {500, 400}, .end = {500 + x, 400 + y}};
}

TEST(Aim, LaunchesAgainstTheDragSidewaysAndAlwaysDownwards) {
    struct Case {
        const char* drag;
        double x, y;
        Point impulse;
    };
    const double corner = 100 * std::sqrt(0.5);
    // The numbers fit a reach of 166.667: a drag of 100 is a share of 0.6, which gives 120 * 0.6 =
    // 72 downwards and 25 + 25 * 0.6 = 40 sideways. Near the vertical the sideways gain fades, so
    // 10 degrees at full reach give 25 + 25 * 10 / 45 = 30.556. With no lean at all the impulse
    // goes to the right.
    for (const Case& c : {
             Case{"not at all", 0, 0, {25, 0}},
             Case{"up", 0, -50, {25, 36}},
             Case{"up and right", corner, -corner, {-40, 72}},
             Case{"right", 100, 0, {-40, 0}},
             Case{"right, beyond the reach", 200, 0, {-50, 0}},
             Case{"down and right", corner, corner, {-40, 72}},
             Case{"down", 0, 100, {25, 72}},
             Case{"down, beyond the reach", 0, 200, {25, 120}},
             Case{"down and left, beyond the reach", -2 * corner, 2 * corner, {50, 120}},
             Case{"10 degrees right of down",
                  200 * std::sin(10 * DEGREES),
                  200 * std::cos(10 * DEGREES),
                  {-30.556, 120}},
             Case{"10 degrees left of down",
                  -200 * std::sin(10 * DEGREES),
                  200 * std::cos(10 * DEGREES),
                  {30.556, 120}},
         }) {
        SCOPED_TRACE(c.drag);
        const Point impulse = dragged(c.x, c.y).getImpulse();
        EXPECT_NEAR(impulse.x, c.impulse.x, 0.001);
        EXPECT_NEAR(impulse.y, c.impulse.y, 0.001);
    }
}

TEST(Aim, EndsAtItsReachWhichFollowsTheZoom) {
    Aim aim = dragged(0, 300);
    EXPECT_NEAR(aim.mouseLimit().y, 400 + 166.667, 0.001);
    aim.reach /= 2;
    EXPECT_NEAR(aim.mouseLimit().y, 400 + 83.333, 0.001);
    // Within the reach, here 10 from the start, the end is returned unchanged.
    aim.end = {510, 400};
    EXPECT_EQ(aim.mouseLimit(), aim.end);
}

TEST(Aim, TiltsThePlatformByHalfItsLean) {
    EXPECT_DOUBLE_EQ(dragged(0, 0).tilt(), 0);
    EXPECT_DOUBLE_EQ(dragged(0, 80).tilt(), 0);
    // A drag straight to the right leans by 90 degrees, of which half is left, with the sign
    // against the side of the drag.
    EXPECT_NEAR(dragged(80, 0).tilt(), -45, 1e-9);
    EXPECT_NEAR(dragged(-80, 80).tilt(), 22.5, 1e-9);
}

}  // namespace
