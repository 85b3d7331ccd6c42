#pragma once

#include "objects/interactive_element.h"

// Catches the character and fires it by itself.
class Cannon : public InteractiveElement {
public:
    using InteractiveElement::InteractiveElement;
    void vacate() {}  // nobody is in it any more
};
