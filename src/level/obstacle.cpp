/*
 * Ties collisions to visibility: hiding an obstacle makes its shapes sensors, and showing it makes
 * them solid again.
 */
#include "level/obstacle.h"

void Obstacle::setVisible(bool visible) {
    InteractiveElement::setVisible(visible);
    setSensorCollisions(!visible);
}

void Obstacle::setSensorCollisions(bool sensor) {
    for (const Ref<Fixture>& fixture : body()->fixtures()) {
        // The touch area must stay a sensor, or a shown obstacle would be solid there too.
        if (fixture->tag() != EntityLibrary::TOUCH_AREA) fixture->setSensor(sensor);
    }
}
