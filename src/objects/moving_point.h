#pragma once

#include "world/physic_entity.h"

// The editor's handle on the end of a rail, an air tunnel or a death zone.
class MovingPoint : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;
};
