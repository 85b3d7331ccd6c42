#pragma once

#include "level/aim.h"
#include "level/dotted_line.h"

#include <optional>

class Character;

// What the player sees of aiming and flying: the line of the aim and that of the last
// launch, each with a finger at its end, and dots along the flight.
class FlightMarks final : public Object {
public:
    void update(const Character& character);
    void endAim();  // its line goes
    const std::optional<Aim>& shownAim() const { return _shownAim; }

    Sprite* indicator() const { return _indicator.get(); }
    Sprite* oldIndicator() const { return _oldIndicator.get(); }
    Sprite* trajectoryLine() const { return _trajectoryLine.get(); }

private:
    void followAim(const Character& character, const Aim& aim);

    const Ref<DottedLine> _indicator = make<DottedLine>();
    const Ref<DottedLine> _oldIndicator = make<DottedLine>();
    const Ref<DottedTrail> _trajectoryLine = make<DottedTrail>(0xBA4C2E, 0.2);
    std::optional<Aim> _shownAim;  // whose flight the ghost ball has shown last
};
