/*
 * Routes a release of the pointer to the waiting ability if that ability applies to the entity,
 * and otherwise to normal play. The world must have its ability manager while these contexts are
 * in use.
 */
#include "input/ability_mouse_contexts.h"

#include "hud/ability_manager.h"
#include "hud/remove_obstacle_ability.h"
#include "hud/stop_ability.h"
#include "objects/stretch_gap.h"
#include "objects/stretcher.h"
#include "world/world.h"

void StopAbilityMouseContext::onMouseRelease(PhysicEntity* entity, Point point) {
    auto* ability = as<StopAbility>(_world->abilityManager()->getAbilityByName(AbilityManager::STOP_ABILITY));
    if (!ability->appliesTo(*entity)) return GameplayMouseContext::onMouseRelease(entity, point);
    // The entity only decides whether the tap counts; it isn't passed on.
    ability->applySpeedChange(true);
}

void RemoveObstacleMouseContext::onMouseRelease(PhysicEntity* entity, Point point) {
    auto* ability = as<RemoveObstacleAbility>(
        _world->abilityManager()->getAbilityByName(AbilityManager::REMOVE_OBSTACLE_ABILITY));
    if (!ability->appliesTo(*entity)) return GameplayMouseContext::onMouseRelease(entity, point);
    // Who hits the collar of a stretcher means all of it.
    const auto* collar = as<StretchGap>(entity);
    // A collar without a house top is removed as itself.
    ability->objectRemoved(collar && collar->houseTop() ? collar->houseTop() : entity);
}
