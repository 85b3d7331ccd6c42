#include "level/tap_ability.h"

#include "animation/animation_constants.h"
#include "economy/abilities.h"
#include "engine/gomble_engine.h"
#include "level/physic_entity.h"
#include "level/world.h"
#include "play/tutorial_manager.h"
#include "play/ui_manager.h"

using namespace AnimationConstants;

namespace {

const std::string HOP = "bouncy", STOP = EVENT_CONTROL_TYPE_STOP;

}  // namespace

void TapAbility::startAbility() {
    Ability::startAbility();
    setHighlight(isAbilityActive());
    if (targets().empty()) _isUsed = true;
}

void TapAbility::setHighlight(bool on) const {
    std::vector<std::string> events{_highlight};
    if (on && isTaught()) events.push_back(HOP);
    if (!on) events = {STOP + _highlight, STOP + HOP, EVENT_TYPE_DEFAULT};
    animateTargets(events);
}

bool TapAbility::isTaught() const {
    const TutorialManager* tutorials = engine().EngineTutorialManager();
    const FamilyAbility* own = findAbility(&FamilyAbility::name, abilityName());
    return tutorials && own->isTaughtBy(tutorials->currentTutorial());
}

void TapAbility::endLesson() const {
    if (!isTaught()) return;
    engine().EngineTutorialManager()->stopTutorial();
    _world->uiManager()->hideTutorialHighlight();
}
