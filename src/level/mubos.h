#pragma once

#include "level/physic_entity.h"

// A pepper. A caught one is only hidden, so that the next try has it again.
class Mubos final : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;
};
