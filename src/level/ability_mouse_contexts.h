#pragma once

#include "level/gameplay_mouse_context.h"

// The pointer while an ability waits for its target: a tap on one goes to the ability, all
// else is play.

class StopAbilityMouseContext final : public GameplayMouseContext {
public:
    using GameplayMouseContext::GameplayMouseContext;
    void onMouseRelease(PhysicEntity* entity, Point point) override;
};

class RemoveObstacleMouseContext final : public GameplayMouseContext {
public:
    using GameplayMouseContext::GameplayMouseContext;
    void onMouseRelease(PhysicEntity* entity, Point point) override;
};
