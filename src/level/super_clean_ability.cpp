/*
 * Makes the ability's targets stand out while it is active, by sending them animation events.
 * Starting and stopping wrap the base class and pass its state on to setHighlight().
 */
#include "level/super_clean_ability.h"

#include "animation/animation_constants.h"
#include "level/ability_manager.h"
#include "level/object_library.h"
#include "level/physic_entity.h"

SuperCleanAbility::SuperCleanAbility(World* world)
    : Ability(world, AbilityManager::SUPERCLEAN_ABILITY_NAME) {}

bool SuperCleanAbility::appliesTo(const PhysicEntity& entity) const {
    return entity.category() == ObjectLibrary::SMOKER || entity.category() == ObjectLibrary::STRETCH_HOUSE;
}

void SuperCleanAbility::setHighlight(bool on) const {
    const std::string event = "superclean_ability_highlight";
    if (on) {
        animateTargets({event});
    } else {
        animateTargets(
            {AnimationConstants::EVENT_CONTROL_TYPE_STOP + event, AnimationConstants::EVENT_TYPE_DEFAULT});
    }
}

void SuperCleanAbility::startAbility() {
    Ability::startAbility();
    // Follows what the base class decided: if the ability did not become active, this sends the
    // stop events.
    setHighlight(isAbilityActive());
}

void SuperCleanAbility::stopAbility() {
    // Asked before the base class stops, while the active state still tells whether there is a
    // highlight to end.
    if (isAbilityActive()) setHighlight(false);
    Ability::stopAbility();
    _isInUse = false;
}
