#pragma once

#include "platform/object.h"

// Flies the family over a level that is too hard. No level has it until abilities exist.
class SkipLevelAbility : public Object {
public:
    virtual void skipLevelAnimFinished() = 0;  // the flight is over: the level counts as won
};
