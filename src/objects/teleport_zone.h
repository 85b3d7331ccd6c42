#pragma once

#include "world/physic_entity.h"

// Takes the character to the zone that it is linked to.
class TeleportZone : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;
    void resetCounter() {}
};
