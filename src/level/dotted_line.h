#pragma once

#include "platform/sprite.h"

// A straight line of dots to a finger.
class DottedLine final : public Sprite {
public:
    struct Look {
        const char* finger;  // picture
        uint32_t color;
        double alpha;
    };

    // Pixels of the level. The last dot leaves room for the finger.
    void draw(Point start, Point end, const Look& look);
};

// A dot every few pixels along the way of something that flies.
class DottedTrail final : public Sprite {
public:
    DottedTrail(uint32_t color, double alpha) : _color(color), _alpha(alpha) {}

    void restart(Point pixels) { _last = pixels; }  // the next dot is counted from here
    void follow(Point pixels);

private:
    const uint32_t _color;
    const double _alpha;
    Point _last;
};
