#pragma once

#include "world/physic_entity.h"

// One of the four that stand around the level, out of sight. Who flies into one is lost.
class Wall final : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;
};
