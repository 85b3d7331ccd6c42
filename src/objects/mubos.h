#pragma once

#include "world/physic_entity.h"

// A pepper.
class Mubos final : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;
};
