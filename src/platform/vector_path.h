#pragma once

#include "platform/cairo_surface.h"
#include "platform/object.h"
#include "platform/pixels.h"

#include <cstdint>
#include <vector>

// Lines and shapes that are filled and stroked in one way.
struct VectorPath {
    struct Segment {
        enum Kind : uint8_t { Move, Line, Rectangle, RoundRectangle, Ellipse } kind;
        double values[5];
    };
    std::vector<Segment> segments;

    double thickness = -1;  // below 0: no line; 0: as thin as the screen shows
    uint32_t lineColor = 0;
    double lineAlpha = 1;
    bool gradient = false;  // the opacity changes from one point to the other
    Point gradientFrom, gradientTo;
    double gradientAlphaTo = 1;

    bool filled = false;
    uint32_t fillColor = 0;
    double fillAlpha = 1;
    Ref<Pixels> tile;  // fills instead of the colour

    // Where shapes of one fill overlap there is a hole.
    bool covers(Point point) const;
    void draw(cairo_t* context) const;

    bool isSeen() const { return (thickness >= 0 && lineAlpha > 0) || gradient || hasVisibleFill(); }
    bool hasVisibleFill() const { return filled && (tile || fillAlpha > 0); }
    // One filled rectangle without a line, which needs no Cairo.
    bool isPlainRectangle() const;
    // Straight from point to point, and nothing else.
    bool isPlainLine() const;

private:
    void trace(cairo_t* context) const;
    void stroke(cairo_t* context) const;
};
