#pragma once

#include "level/ornament.h"

class CannonRotator;

// The mouth of a rotating cannon: it catches the character, and as long as the
// cannon holds one, a tap on it fires.
class CannonRotatorTrigger final : public Ornament {
public:
    using Ornament::Ornament;
    void cleanUp() override;  // takes the cannon along

    CannonRotator* cannon() const { return _cannon.get(); }
    void setCannon(CannonRotator* cannon);

    bool getMouseInput() const;
    void setMouseInput(bool enabled);

protected:
    void initializeFixture() override;

private:
    Weak<CannonRotator> _cannon;
    Weak<Fixture> _window;
};
