#pragma once

#include "level/interactive_element.h"

// Collides with nothing: decoration, and what carries the pegs.
class Ornament : public InteractiveElement {
public:
    using InteractiveElement::InteractiveElement;
    bool deletable() const override;
};
