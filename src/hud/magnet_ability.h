#pragma once

#include "platform/object.h"

class MagnetZone;

// Draws the character onto the exit, and the peppers around it.
class MagnetAbility : public Object {
public:
    virtual void grabPeppersInMagnet(const MagnetZone* zone) = 0;
};
