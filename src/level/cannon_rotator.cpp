/*
 * Adds a separate trigger to a cannon, which the character touches in place of the cannon's own
 * body. The trigger is made once its asset has loaded, and from then on follows each move and
 * turn.
 */
#include "level/cannon_rotator.h"

#include "level/entity_manager.h"
#include "level/object_library.h"
#include "level/world.h"

void CannonRotator::initialize() {
    Cannon::initialize();
    world()->loadSingleAsset(ObjectLibrary::CANNON_ROTATOR_TRIGGER, 0,
                             whileAlive(this, [this] { createTrigger(); }));
}

// Its trigger is what the character touches.
void CannonRotator::initializeFixture() {
    addTouchArea(FixtureShape::Box, size(), EntityLibrary::LOW_PRIORITY_TOUCH);
}

void CannonRotator::createTrigger() {
    // Creation takes scaled coordinates, while setPosition below passes them on unscaled.
    const Point place = position() * physicsScale();
    _cannonTrigger = as<CannonRotatorTrigger>(
        world()->loadPhysicObject(ObjectLibrary::CANNON_ROTATOR_TRIGGER, place.x, place.y));
    if (!_cannonTrigger) return;
    _cannonTrigger->setCannon(this);
    // Loading takes only a place, so the current angle is copied here, including turns made while
    // the asset loaded.
    _cannonTrigger->setAngle(angle());
}

void CannonRotator::cleanUp() {
    world()->entityManager()->deletionList().push_back(_cannonTrigger.get());
    Cannon::cleanUp();
}

void CannonRotator::setPosition(Point position) {
    Cannon::setPosition(position);
    // Null until the asset has arrived.
    if (_cannonTrigger) _cannonTrigger->setPosition(position);
}

void CannonRotator::setAngle(double radians) {
    Cannon::setAngle(radians);
    if (_cannonTrigger) _cannonTrigger->setAngle(radians);
}
