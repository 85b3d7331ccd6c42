#pragma once

#include "level/physic_entity.h"

#include <vector>

class InteractiveElement;

// The body of a band and its look: striped rubber that hangs through a little and
// swings when it was hit.
class Plank final : public PhysicEntity {
public:
    static constexpr double MAX_AMPLITUDE = 20;  // pixels

    using PhysicEntity::PhysicEntity;
    void cleanUp() override;  // takes its band out of the level

    void startVibration(Point hit);  // from its middle, along it and across
    bool vibrationOn() const { return _vibrationOn; }
    void stepThroughVibration();  // once a frame
    void drawPlank();
    inline static bool sIsSeen = true;  // a flight of the prover isn't: drawing bands would take a third of its time

    // What carries its pegs.
    std::vector<InteractiveElement*> EndPointEntities() const;
    InteractiveElement* getClosestEntity(Point point) const;  // null when nothing carries them

protected:
    void initializeFixture() override;

private:
    bool _vibrationOn = false;
    double _amplitude = 0;  // pixels
    double _swing = 0;      // from about 0 to 1 and back
    bool _swingsOut = true;
    bool _isMirrored = false;  // every second swing goes to the other side
    bool _mayRise = false;     // it was hit from below
    double _shift = 0;         // of its middle now, pixels
};
