#pragma once

#include "ui/ui_button.h"

// A button of the level editor's palette. There are none until levels can be built.
class PlayerEditorButton : public UIButton {
public:
    using UIButton::UIButton;

    virtual void loadObject() = 0;  // places what it shows in the level
};
