/*
 * Keeps the trajectory zone from being deleted by itself; for other ornaments the base class
 * decides.
 */
#include "level/ornament.h"

#include "level/object_library.h"

bool Ornament::deletable() const {
    return category() != ObjectLibrary::TRAJECTORYZONE && InteractiveElement::deletable();
}
