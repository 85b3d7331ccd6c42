#pragma once

#include "level/interactive_element.h"

// The editor's handle that turns a stretcher about its house.
class RotatingPoint final : public InteractiveElement {
public:
    using InteractiveElement::InteractiveElement;
    void initialize() override;

    bool mustRemainWithinWorldBounds() const override { return false; }
};
