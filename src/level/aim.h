#pragma once

#include "platform/geometry.h"

// The line that a pointer draws from the entrance platform to aim a launch, in
// pixels of the level.
//
// Its length is the strength of the launch. Sideways the launch goes against the
// line, like a slingshot, but always downwards: the platform throws the character up.
struct Aim {
    static constexpr double FLING_X_CAP = 50;  // the strongest launch, in units of impulse
    static constexpr double FLING_Y_CAP = 120;
    static constexpr double FLING_X_SCALE = 0.3;
    // The longest line that still adds strength, at a zoom of 1.
    static constexpr double LINE_LIMITATION = FLING_X_CAP / FLING_X_SCALE;

    Point start, end;
    double reach = LINE_LIMITATION;  // the longest line at the level's zoom

    Point mouseLimit() const;             // the end, pulled in to the reach
    bool isLike(const Aim& other) const;  // nobody holds a finger stiller
    double strength() const;              // 0 to 1
    Point getImpulse() const;
    double tilt() const;  // of the platform, in degrees: half as far as the line leans
};
