// Cannons: they catch the character in flight and shoot it out again. The raw one
// does that by itself, the rotating one when the player taps it. Their animations
// tell when the shot is out.

#include "animation/animation_constants.h"
#include "engine/gomble_engine.h"
#include "level/cannon.h"
#include "level/cannon_rotator.h"
#include "level/cannon_rotator_trigger.h"
#include "level/character.h"
#include "level/collision_manager.h"
#include "level/entity_manager.h"
#include "level/render_entity.h"
#include "level/world.h"

// A shot begins the character's way anew: it may pass every teleport as often as before.
void CollisionManager::capture(Character& character, Cannon& cannon) {
    _world->resetTeleports();
    if (!cannon.isOccupied() && !cannon.isShooting()) _world->clearCannons();
    _cannon = &cannon;
    cannon.setOccupied(true);
    character.setTeleportPosition(cannon.position());
    character.setNeedToTeleport(true);
    character.setInCannon(true);
    character.setVisible(false);
    _world->entityManager()->pauseCharacter(&character);
    cannon.renderEntity()->animate("enter");
    cannon.renderEntity()->animate("enter_cannon_" + GombleEngine::CURRENT_CHARACTER);
}

void CollisionManager::shoot(Point velocity) {
    Character* character = _world->entityManager()->getLastCharacter();
    if (!character) return;
    character->setInCannon(false);
    character->setVisible(true);
    character->body()->setActive(true);
    _world->entityManager()->unpauseCharacter(character);
    character->body()->setLinearVelocity(velocity);
}

void CollisionManager::onCannonTriggerStartContact(Character& character, Cannon& cannon) {
    capture(character, cannon);
    cannon.renderEntity()->animate("shoot_raw");
}

void CollisionManager::onShootFromRawCannon() {
    if (!_cannon || as<CannonRotator>(_cannon.get())) return;
    const Weak<Cannon> cannon = std::exchange(_cannon, nullptr);
    cannon->setOccupied(false);
    shoot(cannon->launchVelocity());
}

void CollisionManager::onCannonRotatorTriggerStartContact(Character& character,
                                                          CannonRotatorTrigger& trigger) {
    if (!trigger.cannon()) return;
    capture(character, *trigger.cannon());
    trigger.setMouseInput(true);
}

void CollisionManager::onCannonRotatorLaunch() {
    auto* cannon = as<CannonRotator>(_cannon.get());
    if (!cannon || cannon->isShooting()) return;
    _cannon = nullptr;
    _launchingCannonRotator = cannon;
    cannon->setShooting(true);
    cannon->cannonTrigger()->setMouseInput(false);
    cannon->body()->setAwake(false);  // it doesn't turn while it shoots
    cannon->renderEntity()->animate(AnimationConstants::EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
    cannon->renderEntity()->animate("shoot");
}

bool CollisionManager::isWaitingForTap() const {
    return as<CannonRotator>(_cannon.get());
}

void CollisionManager::onShootFromCannon() {
    if (_launchingCannonRotator) shoot(_launchingCannonRotator->launchVelocity());
}

void CollisionManager::onCannonRotatorLaunchAnimFinished() {
    const Weak<CannonRotator> cannon = std::exchange(_launchingCannonRotator, nullptr);
    if (!cannon) return;
    cannon->body()->setAwake(true);
    cannon->setShooting(false);
    // Unless the character has fallen in again meanwhile.
    if (!cannon->cannonTrigger()->getMouseInput()) cannon->setOccupied(false);
}
