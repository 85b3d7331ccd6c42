/*
 * Keeps a cannon's state and turns its barrel angle and the speed from its definition into a
 * launch velocity.
 */
#include "level/cannon.h"

#include "level/chapter_objects.h"

void Cannon::initialize() {
    InteractiveElement::initialize();
    _launchVelocityNormal = ChapterObjects::definition(0, category()).integer("launchVelocityNormal");
}

void Cannon::initializeFixture() {
    addTouchArea(FixtureShape::Box, size(), EntityLibrary::LOW_PRIORITY_TOUCH);
    // A sensor reports contact without pushing back, so the character can enter.
    body()->addFixture({.width = collisionSize().x, .height = collisionSize().y, .sensor = true});
}

Point Cannon::launchVelocity() const {
    return rightAxis(body()->angle()) * _launchVelocityNormal;
}

void Cannon::vacate() {
    body()->setAwake(true);
    _isOccupied = _isShooting = false;
}
