#include "objects/ornament.h"

#include "world/object_library.h"

bool Ornament::deletable() const {
    return category() != ObjectLibrary::TRAJECTORYZONE && InteractiveElement::deletable();
}
