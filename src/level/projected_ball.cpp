/*
 * A test body is shot from the entrance with the current aim, and its path is dotted. fakeRelease
 * makes it wait, the next update makes it ready and the one after fires, so another fakeRelease in
 * between starts the wait anew. While it flies, each update extends the trail.
 */
#include "level/projected_ball.h"

#include "level/character.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/launch_gesture.h"
#include "level/world.h"

void ProjectedBall::initialize() {
    PhysicEntity::initialize();
    body()->setBullet(true);
    body()->setActive(false);
}

void ProjectedBall::initializeFixture() {
    addTouchArea(FixtureShape::Circle, size());
    FixtureShape shape = solidShape(FixtureShape::Circle, collisionSize());
    shape.filter.group = EntityLibrary::BALLS;
    body()->addFixture(shape);
}

void ProjectedBall::fakeRelease() {
    resetProjectBall();
    _projectedTrajectory->removeChildren();
    // The reset has just switched the character's body on, so this must follow it.
    world()->entityManager()->getLastCharacter()->body()->setActive(false);
    body()->setActive(true);
    _state = Waiting;
}

void ProjectedBall::resetProjectBall() {
    _state = Idle;
    if (Door* entrance = world()->entityManager()->getEntrance()) entrance->setSprungBack(false);
    body()->setAwake(false);
    body()->setActive(false);
    if (Character* character = world()->entityManager()->getLastCharacter())
        character->body()->setActive(true);
    placeAboveEntrance();
}

void ProjectedBall::update(double) {
    if (_state == Flying) {
        _projectedTrajectory->follow(body()->position() * physicsScale());
    } else if (_state == Ready) {
        fire();
    } else if (_state == Waiting) {
        _state = Ready;  // the player has stopped moving the aim
    }
}

// The platform springs back below it, as it does below a launched character.
void ProjectedBall::fire() {
    const LaunchGesture* gesture = LaunchGesture::current();
    Door* entrance = world()->entityManager()->getEntrance();
    // The state stays Ready, so the next update tries again.
    if (!gesture || !entrance) return;
    placeAboveEntrance();
    // An impulse adds to the velocity there is, so what is left of an earlier flight has to go
    // first.
    body()->setLinearVelocity({});
    const Character& character = *world()->entityManager()->getLastCharacter();
    // An aim that the character shows takes precedence over the gesture's.
    body()->applyImpulse(character.shownAim().value_or(gesture->aim()).getImpulse());
    entrance->setSprungBack(true);
    _state = Flying;
}

void ProjectedBall::placeAboveEntrance() {
    const Door* entrance = world()->entityManager()->getEntrance();
    if (!entrance) return;
    setPosition(entrance->standingPlace(size()));
    _projectedTrajectory->restart(position() * physicsScale());
}
