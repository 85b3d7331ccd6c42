#pragma once

#include "objects/air_tunnel.h"
#include "objects/interactive_element.h"

// Blows through the air tunnel in front of it.
class Fan : public InteractiveElement {
public:
    using InteractiveElement::InteractiveElement;
    AirTunnel* airTunnel() const { return nullptr; }
    void recalculateAirSize() {}
    void refreshMoveSpotPosition() {}
};
