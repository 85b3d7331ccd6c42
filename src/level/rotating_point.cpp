#include "level/rotating_point.h"

#include "level/world.h"

void RotatingPoint::initialize() {
    InteractiveElement::initialize();
    if (world()->state() == World::STATE_EDITOR) return;
    setVisible(false);
    body()->setActive(false);
}
