/*
 * Draws the marks around a shot: the line behind the flying character, the current aim and the aim
 * last launched. Each update reads the character and the launch gesture; while an aim lasts,
 * followAim redraws it and, with the trajectory ability active, has the projected ball fly it. The
 * aim last flown is remembered until endAim.
 */
#include "level/flight_marks.h"

#include "level/ability_manager.h"
#include "level/character.h"
#include "level/launch_gesture.h"
#include "level/world.h"

namespace {

constexpr DottedLine::Look AIM{"indicator_light", 0xFFFFFF, 0.5};
constexpr DottedLine::Look LAUNCHED{"indicator_dark", 0xBA4C2E, 0.2};

bool isTrajectoryShown(const World& world) {
    const AbilityManager* abilities = world.abilityManager();
    return abilities && abilities->isAbilityActiveByName(AbilityManager::TRAJECTORY_ABILITY_NAME);
}

}  // namespace

void FlightMarks::update(const Character& character) {
    const Point place = character.position() * character.physicsScale();
    if (character.launched()) {
        _trajectoryLine->follow(place);
    } else {
        // Before the launch the line starts over at the character's place on each update, so it
        // begins where the flight does.
        _trajectoryLine->restart(place);
    }
    if (const auto aim = LaunchGesture::takeLaunched())
        _oldIndicator->draw(aim->start, aim->mouseLimit(), LAUNCHED);
    if (const LaunchGesture* gesture = LaunchGesture::current()) followAim(character, gesture->aim());
}

void FlightMarks::followAim(const Character& character, const Aim& aim) {
    _indicator->draw(aim.start, aim.mouseLimit(), AIM);
    // An aim like the last one starts no new flight. The aim is stored only once the ability is
    // active, so switching it on in the middle of an aim still shows that aim.
    if ((_shownAim && aim.isLike(*_shownAim)) || !isTrajectoryShown(*character.world())) return;
    _shownAim = aim;
    character.projectedBall()->fakeRelease();
}

void FlightMarks::endAim() {
    _indicator->removeChildren();
    _indicator->graphics().clear();
    // Forgetting the aim lets the next one fly even if it is just like this one.
    _shownAim = std::nullopt;
}
