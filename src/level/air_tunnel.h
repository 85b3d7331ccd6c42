#pragma once

#include "level/handled_area.h"

// The air in front of a fan. The character can't fly into it: it is thrown back and
// blown along.
class AirTunnel final : public HandledArea {
public:
    using HandledArea::HandledArea;
    void initialize() override;

    Point force() const { return upAxis(angle()) * _strength; }  // on the character, each frame
    void updateAir() { drawArea(0x000000); }                     // after its size has changed

private:
    double _strength = 0;
};
