#pragma once

#include "world/physic_entity.h"

// The platform on which the character waits, and the one on which it must land.
class Door final : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;

    // Where the centre of a character of that size stands on it.
    Point standingPlace(Point characterSize) const {
        return position() - Point{0, 0.3 * size().y + characterSize.y / 2};
    }
    void resetCompression() {}
};
