#pragma once

#include "level/physic_entity.h"

// The circle above an exit from which the magnet draws the character in.
class MagnetZone final : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;
};
