#pragma once

#include "platform/object.h"

// The board of an act. The screen has none until boards exist.
class MetaGameBoard : public Object {
public:
    virtual void handleSkullAnimFinish() = 0;  // the gate at the end of the act stands open
};
