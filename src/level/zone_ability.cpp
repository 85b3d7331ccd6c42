#include "level/zone_ability.h"

#include "animation/animation_constants.h"
#include "level/physic_entity.h"
#include "level/render_entity.h"

void ZoneAbility::startAbility() {
    Ability::startAbility();
    updateZones();
}

void ZoneAbility::stopAbility() {
    Ability::stopAbility();
    updateZones();
}

void ZoneAbility::updateZones() const {
    animateTargets({isAbilityActive() ? _event : AnimationConstants::EVENT_CONTROL_TYPE_STOP + _event});
    for (const Ref<PhysicEntity>& zone : targets()) {
        if (AnimEngineObject* picture = zone->renderEntity()->m_animEngineObject.get())
            picture->setMasterHide(!isAbilityActive());
    }
}
