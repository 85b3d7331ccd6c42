#pragma once

#include "level/interactive_element.h"

// Kills whoever touches it, unless something has made it harmless.
class Obstacle : public InteractiveElement {
public:
    using InteractiveElement::InteractiveElement;

    bool isDeadly() const { return _isDeadly; }
    void setDeadly(bool deadly) { _isDeadly = deadly; }
    // The character flies through a hidden one.
    void setVisible(bool visible) override;

protected:
    void setSensorCollisions(bool sensor);

private:
    bool _isDeadly = true;
};
