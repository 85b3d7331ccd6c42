/*
 * Slows obstacles that move by themselves while the ability is on and restores them when it goes
 * off. Each start flips the state in the base class, then changeSpeed tells the targets.
 */
#include "hud/slow_down_ability.h"

#include "hud/ability_manager.h"
#include "objects/obstacle.h"

SlowDownAbility::SlowDownAbility(World* world) : Ability(world, AbilityManager::SLOW_DOWN_ABILITY) {}

bool SlowDownAbility::appliesTo(const PhysicEntity& entity) const {
    const auto* obstacle = as<const Obstacle>(&entity);
    return obstacle && obstacle->isAutomated();
}

void SlowDownAbility::startAbility() {
    Ability::startAbility();
    changeSpeed();
}

// When on, a second start is the stop: it flips the state off, so changeSpeed passes true.
void SlowDownAbility::stopAbility() {
    if (isAbilityActive()) startAbility();
}

void SlowDownAbility::changeSpeed() const {
    for (const Ref<PhysicEntity>& obstacle : targets())
        as<Obstacle>(obstacle)->slowDownAccelerateSpeed(SLOWDOWN_SPEED, !isAbilityActive());
}
