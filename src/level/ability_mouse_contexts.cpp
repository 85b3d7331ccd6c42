/*
 * Lets a pointer release choose the target of a waiting ability. Both contexts look the ability up
 * by name at each release, ask appliesTo, and fall back to the base context when it declines.
 */
#include "level/ability_mouse_contexts.h"

#include "level/ability_manager.h"
#include "level/remove_obstacle_ability.h"
#include "level/stop_ability.h"
#include "level/stretch_gap.h"
#include "level/stretcher.h"
#include "level/world.h"

void StopAbilityMouseContext::onMouseRelease(PhysicEntity* entity, Point point) {
    auto* ability = as<StopAbility>(_world->abilityManager()->getAbilityByName(AbilityManager::STOP_ABILITY));
    if (!ability->appliesTo(*entity)) return GameplayMouseContext::onMouseRelease(entity, point);
    // No entity is handed over: the tap is just the signal to act.
    ability->applySpeedChange(true);
}

void RemoveObstacleMouseContext::onMouseRelease(PhysicEntity* entity, Point point) {
    auto* ability = as<RemoveObstacleAbility>(
        _world->abilityManager()->getAbilityByName(AbilityManager::REMOVE_OBSTACLE_ABILITY));
    if (!ability->appliesTo(*entity)) return GameplayMouseContext::onMouseRelease(entity, point);
    // Who hits the collar of a stretcher means all of it.
    const auto* collar = as<StretchGap>(entity);
    // The house top replaces the collar only if it is set; otherwise the tapped entity goes.
    ability->objectRemoved(collar && collar->houseTop() ? collar->houseTop() : entity);
}
