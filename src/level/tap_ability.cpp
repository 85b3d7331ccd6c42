/*
 * Shows which things can be tapped: they get the highlight event, and in a lesson a hop as well.
 */
#include "level/tap_ability.h"

#include "animation/animation_constants.h"
#include "level/level_session.h"
#include "level/physic_entity.h"
#include "level/world.h"

using namespace AnimationConstants;

namespace {

const std::string HOP = "bouncy", STOP = EVENT_CONTROL_TYPE_STOP;

}  // namespace

void TapAbility::startAbility() {
    Ability::startAbility();
    setHighlight(isAbilityActive());
    // With nothing to tap, isWaiting() would stay true for as long as the ability is active.
    if (targets().empty()) _isUsed = true;
}

void TapAbility::setHighlight(bool on) const {
    std::vector<std::string> events{_highlight};
    if (on && isTaught()) events.push_back(HOP);
    // Stops the hop too, without asking for the lesson, which may have ended since the highlight
    // began.
    if (!on) events = {STOP + _highlight, STOP + HOP, EVENT_TYPE_DEFAULT};
    animateTargets(events);
}

bool TapAbility::isTaught() const {
    return _world->session().isTaught(abilityName());
}

void TapAbility::endLesson() const {
    if (isTaught()) _world->session().onLessonDone();
}
