#include "level/stretch_part.h"

#include "level/entity_manager.h"
#include "level/stretcher.h"
#include "level/world.h"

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
