#pragma once

#include "objects/obstacle.h"

// A bar that draws back under taps.
class Stretcher : public Obstacle {
public:
    using Obstacle::Obstacle;
};
