#pragma once

#include "level/cannon.h"
#include "level/cannon_rotator_trigger.h"

// Holds the character until the player taps it; until then it can be turned.
class CannonRotator final : public Cannon {
public:
    using Cannon::Cannon;
    void initialize() override;
    void cleanUp() override;

    // Null until its picture is there.
    CannonRotatorTrigger* cannonTrigger() const { return _cannonTrigger.get(); }

    void setPosition(Point position) override;
    void setAngle(double radians) override;

protected:
    void initializeFixture() override;

private:
    void createTrigger();

    Weak<CannonRotatorTrigger> _cannonTrigger;
};
