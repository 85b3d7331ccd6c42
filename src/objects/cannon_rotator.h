#pragma once

#include "objects/interactive_element.h"

// Catches the character and fires it when the player taps.
class CannonRotator : public InteractiveElement {
public:
    using InteractiveElement::InteractiveElement;
    void vacate() {}  // nobody is in it any more
};
