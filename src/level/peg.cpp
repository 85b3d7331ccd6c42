/*
 * Looks after a peg's ties to its band and to the element that carries it: removal takes the band
 * along, and the stored place allows for a carrier that moves by itself.
 */
#include "level/peg.h"

#include "level/entity_manager.h"
#include "level/gomble.h"
#include "level/translation_bar.h"
#include "level/world.h"

void Peg::initialize() {
    PhysicEntity::initialize();
    body()->setActive(false);
}

void Peg::cleanUp() {
    if (_associatedGomble) {
        // Both pegs are freed, so that the one that remains can take a new band.
        for (Peg* peg : {_associatedGomble->firstPeg(), _associatedGomble->secondPeg()}) {
            if (peg) peg->setActive(false);
        }
        // The band goes by way of its plank, which is queued here and not deleted at once.
        world()->entityManager()->deletionList().push_back(_associatedGomble->plank());
    }
    world()->entityManager()->removeAttachment(this);
    PhysicEntity::cleanUp();
}

Point Peg::storedPosition() const {
    const bool slidesAlone = _associatedEntity && _associatedEntity->isAutomated();
    // Keeps the distance to the carrier but counts it from the carrier's home: home at 100,
    // carrier now at 120 and peg at 130 give 110.
    return slidesAlone ? _associatedEntity->storedPosition() + position() - _associatedEntity->position()
                       : position();
}

void Peg::setGomble(Gomble* gomble) {
    _associatedGomble = gomble;
}

Point Peg::basePosition() const {
    // On an unturned peg of 40 by 40, this is 4 across and 5 down from its centre.
    return position() + turned({0.1 * size().x, 0.125 * size().y}, -angle());
}
