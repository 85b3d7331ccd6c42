#pragma once

#include "objects/interactive_element.h"

// Kills who touches it.
class Obstacle : public InteractiveElement {
public:
    using InteractiveElement::InteractiveElement;
};
