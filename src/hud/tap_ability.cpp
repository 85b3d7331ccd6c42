/*
 * Marks the things a tap may act on. Starting flips the base state, and setHighlight then sends
 * the matching animation events to the targets; a lesson about this ability adds a hop and is
 * closed by endLesson.
 */
#include "hud/tap_ability.h"

#include "animation/animation_constants.h"
#include "engine/gomble_engine.h"
#include "hud/tutorial_manager.h"
#include "hud/ui_manager.h"
#include "world/world.h"

#include <algorithm>

using namespace AnimationConstants;

namespace {

const std::string HOP = "bouncy", STOP = EVENT_CONTROL_TYPE_STOP;

}  // namespace

TapAbility::TapAbility(World* world, const Kind& kind)
    : Ability(world, kind.name, kind.metric), _kind(kind) {}

void TapAbility::startAbility() {
    Ability::startAbility();
    setHighlight(isAbilityActive());
}

// Switching off stops the hop even if none was started, as the lesson may have changed since.
// Without targets the ability counts as used, so isWaiting turns false.
void TapAbility::setHighlight(bool on) {
    std::vector<std::string> events{_kind.highlight};
    if (on && isTaught()) events.push_back(HOP);
    if (!on) events = {STOP + _kind.highlight, STOP + HOP, EVENT_TYPE_DEFAULT};
    if (animateTargets(events) == 0) _isUsed = true;
}

bool TapAbility::isTaught() const {
    const TutorialManager* tutorials = GombleEngine::getInstance()->EngineTutorialManager();
    return tutorials && std::ranges::count(_kind.lessons, tutorials->currentTutorial()) > 0;
}

void TapAbility::endLesson() const {
    if (!isTaught()) return;
    GombleEngine::getInstance()->EngineTutorialManager()->stopTutorial();
    if (UiManager* hud = _world->uiManager()) hud->hideTutorialHighlight();
}
