#pragma once

#include "level/air_tunnel.h"
#include "level/interactive_element.h"

// Blows through the air tunnel above it, which moves and turns with it.
class Fan final : public InteractiveElement {
public:
    using InteractiveElement::InteractiveElement;
    void initialize() override;
    void cleanUp() override;

    AirTunnel* airTunnel() const { return _airTunnel.get(); }
    void writeAir(LevelElement element) const;
    void recalculateAirSize();  // after the tunnel's handle was dragged

    void setPosition(Point position) override;
    void setAngle(double radians) override;

private:
    void placeTunnel();

    Weak<AirTunnel> _airTunnel;
};
