#include "objects/stretch_part.h"

#include "objects/stretcher.h"
#include "world/entity_manager.h"
#include "world/world.h"

void StretchPart::cleanUp() {
    world()->entityManager()->deletionList().push_back(_houseTop.get());
    Obstacle::cleanUp();
}

void StretchPart::onActivation() {
    if (_houseTop) _houseTop->onActivation();
}

void StretchPart::setHouseTop(Stretcher* stretcher) {
    _houseTop = stretcher;
}
