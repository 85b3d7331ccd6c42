#pragma once

#include "platform/geometry.h"

#include <vector>

// A drawn line as triangles, for the graphics card: its ends are round, its edges fade
// over one device pixel, and no part of it lies over another where it bends gently.
struct LineMesh {
    struct Corner {
        Point place;
        double opacity;
    };
    std::vector<Corner> corners;
    std::vector<int> triangles;

    // Device pixels.
    void add(const std::vector<Point>& line, double thickness);
};
