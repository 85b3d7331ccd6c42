#include "level/cannon_rotator_trigger.h"

#include "level/cannon_rotator.h"
#include "level/entity_manager.h"
#include "level/world.h"

void CannonRotatorTrigger::initializeFixture() {
    body()->addFixture(
        {.width = size().x, .height = size().y, .sensor = true, .tag = EntityLibrary::NO_INPUT});
}

void CannonRotatorTrigger::cleanUp() {
    world()->entityManager()->deletionList().push_back(_cannon.get());
    Ornament::cleanUp();
}

void CannonRotatorTrigger::setCannon(CannonRotator* cannon) {
    _cannon = cannon;
}

bool CannonRotatorTrigger::getMouseInput() const {
    return body()->fixtures().front()->tag() != EntityLibrary::NO_INPUT;
}

void CannonRotatorTrigger::setMouseInput(bool enabled) {
    body()->fixtures().front()->setTag(enabled ? "" : EntityLibrary::NO_INPUT);
}
