#pragma once

#include "level/interactive_element.h"

class Gomble;

// One end of a band, carried by the element that it lies on. Nothing touches it.
class Peg final : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;
    void initialize() override;
    void cleanUp() override;                // takes its band along
    Point storedPosition() const override;  // at the home of what slides by itself with it

    // A band hangs on it, or is about to.
    bool isActive() const { return _isActive; }
    void setActive(bool active) { _isActive = active; }
    void setGomble(Gomble* gomble);

    InteractiveElement* attachedEntity() const { return _associatedEntity.get(); }
    void setAttachedEntity(InteractiveElement* element) { _associatedEntity = element; }

    Point basePosition() const;  // where the band is tied to it

private:
    bool _isActive = false;
    Weak<Gomble> _associatedGomble;
    Weak<InteractiveElement> _associatedEntity;
};
