#include "objects/interactive_element.h"

#include "world/translation_bar.h"

InteractiveElement::InteractiveElement(Point position, Point size, Point collisionSize, World* world)
    : PhysicEntity(position, size, collisionSize, world) {}

InteractiveElement::~InteractiveElement() = default;

void InteractiveElement::cleanUp() {
    PhysicEntity::cleanUp();
}
void InteractiveElement::initialize() {
    PhysicEntity::initialize();
}
void InteractiveElement::update(double) {}
void InteractiveElement::onActivation() {}
void InteractiveElement::stopMovement() {}
void InteractiveElement::activate() {}
void InteractiveElement::attachPeg(Peg*) {}
void InteractiveElement::removePeg(Peg*) {}
void InteractiveElement::setPosition(Point position) {
    PhysicEntity::setPosition(position);
}
void InteractiveElement::setAngle(double radians) {
    PhysicEntity::setAngle(radians);
}
void InteractiveElement::setObjectSet(EditorObjectSet* set) {
    PhysicEntity::setObjectSet(set);
}
void InteractiveElement::restoreBeforeSave() {}
void InteractiveElement::recalculateLimits() {}
void InteractiveElement::applySavedPosition() {}
void InteractiveElement::checkMirror() {}
