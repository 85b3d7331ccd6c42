#pragma once

#include "objects/interactive_element.h"

// Turns a stretcher in the editor.
class RotatingPoint : public InteractiveElement {
public:
    using InteractiveElement::InteractiveElement;
};
