#pragma once

#include "platform/sprite.h"
#include "world/physic_entity.h"

// Flies ahead of a launch and shows its way.
class ProjectedBall final : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;
    Sprite* projectedTrajectory() const { return nullptr; }
};
