#pragma once

#include "platform/object.h"

// Wipes smokers and draws back stretchers with one tap.
class SuperCleanAbility : public Object {
public:
    // The press that is under way has wiped a smoker: each wipes only one.
    virtual bool isInUse() const = 0;
    virtual void setInUse(bool inUse) = 0;
};
