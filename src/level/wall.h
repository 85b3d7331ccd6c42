#pragma once

#include "level/physic_entity.h"

// One of the four that stand around the level, out of sight. Who flies into one is lost.
class Wall final : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;
};
