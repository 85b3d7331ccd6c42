#pragma once

#include "platform/geometry.h"

#include <vector>

class World;

// Something of a level that the player can drag along its rail, or turn.
//
// Its place is a share: of the rail from its home end, or of a whole turn from how it
// stood at first.
struct Movable {
    Point home, far;  // the ends of the rail, pixels; both its middle when it turns
    Point arm;        // where to take hold of what turns, from its middle
    double start = 0;

    bool turns() const { return home == far; }
    Point grip(double place) const;  // where a pointer holds it there

    static std::vector<Movable> allOf(const World& world);
};
