#pragma once

#include "world/physic_entity.h"

// The body of a band.
class Plank final : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;
};
