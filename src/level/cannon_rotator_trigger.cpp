#include "level/cannon_rotator_trigger.h"

#include "level/cannon_rotator.h"
#include "level/entity_manager.h"
#include "level/world.h"

// The box catches the character. The finger has the round window in it: at the corners arrows are painted.
void CannonRotatorTrigger::initializeFixture() {
    FixtureShape shape{.width = size().x, .height = size().y, .sensor = true, .tag = EntityLibrary::NO_INPUT};
    body()->addFixture(shape);
    shape.kind = FixtureShape::Circle;
    shape.filter.mask = 0;
    _window = body()->addFixture(shape).get();
}

void CannonRotatorTrigger::cleanUp() {
    world()->entityManager()->deletionList().push_back(_cannon.get());
    Ornament::cleanUp();
}

void CannonRotatorTrigger::setCannon(CannonRotator* cannon) {
    _cannon = cannon;
}

bool CannonRotatorTrigger::getMouseInput() const {
    return _window && _window->tag() != EntityLibrary::NO_INPUT;
}

void CannonRotatorTrigger::setMouseInput(bool enabled) {
    if (_window) _window->setTag(enabled ? "" : EntityLibrary::NO_INPUT);
}
