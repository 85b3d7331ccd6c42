#pragma once

#include "platform/object.h"

#include <string>

// What the player has unlocked. The engine root has none until there are unlocks.
class UnlockManager : public Object {
public:
    virtual bool isCharacterUnlock(const std::string& character) const = 0;
};
