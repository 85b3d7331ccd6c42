#include "level/stop_ability.h"

#include "animation/animation_constants.h"
#include "level/ability_manager.h"
#include "level/obstacle.h"
#include "sound/sound_manager.h"

namespace {

const std::string FREEZE = "stop_ability";

}  // namespace

StopAbility::StopAbility(World* world)
    : TapAbility(world, AbilityManager::STOP_ABILITY, "stop_ability_highlight") {}

bool StopAbility::appliesTo(const PhysicEntity& entity) const {
    const auto* obstacle = as<const Obstacle>(&entity);
    return obstacle && obstacle->isAutomated();
}

void StopAbility::applySpeedChange(bool stop) {
    setHighlight(false);
    if (stop) {
        setUsed(true);
        SoundManager::getInstance().playSoundById(SoundEntityLibrary::ABILITY_STOP);
    }
    for (const Ref<PhysicEntity>& obstacle : targets()) as<Obstacle>(obstacle)->stopResumeSpeed(stop);
    animateTargets({stop ? FREEZE : AnimationConstants::EVENT_CONTROL_TYPE_STOP + FREEZE});
    endLesson();
}

void StopAbility::stopAbility() {
    if (!isAbilityActive()) return;
    Ability::stopAbility();
    resetAbility();
    applySpeedChange(false);
}
