#pragma once

#include "ui/ui_button.h"

#include <vector>

// A screen of the menus.
class MenuScreen : public Sprite {
public:
    virtual std::vector<UIButton*> getButtons() const = 0;  // in the order they were built
    // Ends what a swipe has started: the buttons react again.
    virtual void activateAllButtons() = 0;
    virtual void backButtonPressed() {}  // the back key of the device
};
