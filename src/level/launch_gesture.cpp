/*
 * Turns a press, a drag and a release at the entrance into an impulse on the waiting character.
 * press takes hold and sets _atDoor, drag moves the end of the aim, and release either launches
 * or, through cancel, puts door and character back. Whether a launch is possible is asked of the
 * world at the press and again at the release, since it may change in between. The aim is kept in
 * screen pixels, while the press comes in units.
 */
#include "level/launch_gesture.h"

#include "engine/gomble_engine.h"
#include "level/character.h"
#include "level/coordinate_calculator.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/level_session.h"
#include "level/mouse_manager.h"
#include "level/score_manager.h"
#include "level/touch_manager.h"
#include "level/world.h"
#include "sound/sound_manager.h"

namespace {

World* world() {
    return engine().EngineWorld();
}

// Who can be launched from where; both or none.
struct Launch {
    Door* entrance = nullptr;
    Character* character = nullptr;
    explicit operator bool() const { return entrance && character; }
};

Launch possibleLaunch() {
    const EntityManager* entities = world()->entityManager();
    if (!entities || world()->state() != World::STATE_PLAY || !world()->session().mayLaunch()) return {};
    const Launch launch{entities->getEntrance(), entities->getLastCharacter()};
    return launch && !launch.character->launched() ? launch : Launch{};
}

}  // namespace

const LaunchGesture* LaunchGesture::current() {
    const MouseManager* mouse = engine().EngineMouseManager();
    if (mouse && mouse->gesture().atDoor()) return &mouse->gesture();
    const TouchManager* touch = engine().EngineTouchManager();
    return touch && touch->gesture().atDoor() ? &touch->gesture() : nullptr;
}

PhysicEntity* LaunchGesture::press(Point point) {
    const Launch launch = possibleLaunch();
    // A door in use means that another pointer aims already. press marks it as used below, and the
    // launch or cancel frees it again.
    if (!launch || launch.entrance->isUsed()) return nullptr;
    const bool onCharacter = launch.character->intersectPosition(point);
    if (!onCharacter && !launch.entrance->intersectPosition(point)) return nullptr;

    SoundManager::getInstance().playPlatformStartSound();
    _atDoor = true;
    // Start and end coincide, so the aim has no length until the first drag.
    _aim.start = _aim.end = launch.entrance->position() * world()->physicsScale();
    _aim.reach = Aim::LINE_LIMITATION * world()->zoom();
    _notch = 0;
    launch.entrance->setUsed(true);
    return onCharacter ? static_cast<PhysicEntity*>(launch.character) : launch.entrance;
}

// The same strength is always the same note, so that a good launch is found again.
void LaunchGesture::drag(Point pixels) {
    _aim.end = pixels;
    const int notch = int(_aim.strength() * SoundManager::STRETCHES);
    // The new notch is stored even when nothing sounds. A drag within one notch stays silent: with
    // ten stretches, strengths of 0.52 and 0.58 are both notch 5.
    if (notch == std::exchange(_notch, notch) || !_atDoor) return;
    SoundManager::getInstance().playStretchSound(notch);
}

void LaunchGesture::release() {
    if (!_atDoor) return;
    if (const Launch launch = possibleLaunch()) return dragCharacter(*launch.entrance, *launch.character);
    cancel();
}

void LaunchGesture::cancel() {
    // Clearing the flag while testing it makes a second cancel, or one after a launch, do nothing.
    if (!std::exchange(_atDoor, false)) return;
    const EntityManager* entities = world()->entityManager();
    if (!entities) return;
    if (Door* entrance = entities->getEntrance()) {
        entrance->setUsed(false);
        entrance->resetCompression();
    }
    if (Character* character = entities->getLastCharacter()) {
        character->endAim();
        character->setAnimationWithConditions();
    }
}

// The platform still stands as deep as the aim has pushed it, and springs back below
// the character: that is the kick of the launch.
void LaunchGesture::dragCharacter(Door& entrance, Character& character) {
    // The finger may tremble as it lets go: the launch goes where the player saw it go.
    if (const auto shown = character.shownAim(); shown && _aim.isLike(*shown)) _aim = *shown;
    character.endAim();
    _atDoor = false;
    _launched = _aim;

    character.body()->setAwake(true);
    // Old speed is taken away and the place is set before the impulse, so that the launch depends
    // on the aim and not on how the character stood. standingPlace is asked before
    // resetCompression, while the platform is still pushed down.
    character.body()->setLinearVelocity({});
    character.body()->setPosition(entrance.standingPlace(character.size()));
    character.body()->applyImpulse(_aim.getImpulse());
    character.setLaunched(true);
    entrance.setUsed(false);
    entrance.resetCompression();

    SoundManager::getInstance().playPlatformLaunchSound();
    world()->mubosCalculator()->clearCoordinateTable();
    // The try is taken off before onLaunched, so the session finds the new number there.
    if (ScoreManager* scores = engine().EngineScoreManager())
        scores->setNumTriesLeft(scores->numTriesLeft() - 1);
    world()->session().onLaunched();
}
