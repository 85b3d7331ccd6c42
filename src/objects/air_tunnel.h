#pragma once

#include "world/physic_entity.h"

class MovingPoint;

// Pushes the character along.
class AirTunnel : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;
    void createMovingPoint(Point) {}
    void updateAir() {}
    MovingPoint* moveSpot() const { return nullptr; }
};
