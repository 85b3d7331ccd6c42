#include "level/slow_down_ability.h"

#include "animation/animation_constants.h"
#include "level/ability_manager.h"
#include "level/obstacle.h"
#include "sound/sound_manager.h"

namespace {

const std::string SLOWED = "slow_down_ability";

}  // namespace

SlowDownAbility::SlowDownAbility(World* world) : Ability(world, AbilityManager::SLOW_DOWN_ABILITY) {}

bool SlowDownAbility::appliesTo(const PhysicEntity& entity) const {
    const auto* obstacle = as<const Obstacle>(&entity);
    return obstacle && obstacle->isAutomated() && obstacle->action() == InteractiveElement::ACTION_TRANSLATE;
}

void SlowDownAbility::startAbility() {
    Ability::startAbility();
    changeSpeed();
    if (isAbilityActive()) SoundManager::getInstance().playSoundById(SoundEntityLibrary::ABILITY_SLOW_DOWN);
}

void SlowDownAbility::stopAbility() {
    if (isAbilityActive()) startAbility();
}

void SlowDownAbility::changeSpeed() const {
    for (const Ref<PhysicEntity>& obstacle : targets())
        as<Obstacle>(obstacle)->slowDownAccelerateSpeed(SLOWDOWN_SPEED, !isAbilityActive());
    animateTargets({isAbilityActive() ? SLOWED : AnimationConstants::EVENT_CONTROL_TYPE_STOP + SLOWED});
}
