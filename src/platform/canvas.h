#pragma once

#include "platform/geometry.h"

#include <cstdint>
#include <vector>

class DisplayObject;
class Pixels;

// Where a frame is drawn. It keeps the place, opacity and clip of the object that
// is being drawn, so that content draws in its own coordinates.
class Canvas {
public:
    virtual ~Canvas() = default;

    // The object with its mask and everything below it, if it is to be seen.
    void drawObject(DisplayObject& object);

    // The whole picture, stretched onto a rectangle.
    virtual void drawPixels(Pixels& pixels, const Rect& target, bool smoothing) = 0;
    virtual void fillRect(const Rect& rect, uint32_t color, double alpha) = 0;

    // Device pixels along one design pixel here: content that is drawn as a picture
    // first (texts, shapes) makes it this dense.
    double scale() const;

protected:
    struct State {
        Matrix matrix;  // from the object's coordinates to device pixels
        double alpha = 1;
        std::vector<Point> clip;  // a convex outline in device pixels; empty: no clip
        bool clippedAway = false;
    };
    State _state;
};
