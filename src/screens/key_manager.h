#pragma once

#include "platform/stage.h"

// The back key of the device: the screen that is shown decides what it does.
class KeyManager final : public Object {
public:
    explicit KeyManager(Stage& stage);

private:
    void onKeyDown(Event& event);
};
