#pragma once

#include "world/physic_entity.h"

class Gomble;
class InteractiveElement;

// One end of a band, carried by the element that it lies on.
class Peg final : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;

    // A band hangs on it, or is about to.
    bool isActive() const { return _isActive; }
    void setActive(bool active) { _isActive = active; }
    void setGomble(Gomble*) {}
    InteractiveElement* attachedEntity() const { return nullptr; }

private:
    bool _isActive = false;
};
