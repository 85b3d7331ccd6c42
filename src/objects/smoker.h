#pragma once

#include "objects/obstacle.h"

// Goo that the player wipes away, and that comes back.
class Smoker : public Obstacle {
public:
    using Obstacle::Obstacle;
    void restoreGoo() {}
};
