#pragma once

#include "platform/object.h"

// The bonus level of an act. The engine root has none until bonus levels exist.
class BonusLevelManager : public Object {
public:
    // The level that is played is a bonus level.
    virtual bool isBonusLevel() const = 0;
    virtual void setBonusLevel(bool isBonusLevel) = 0;

    virtual void initBonusLevel() = 0;  // a new try: which power-ups are there
};
