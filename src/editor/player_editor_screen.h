#pragma once

#include "screens/menu_screen.h"

// The screen around a level that is being built.
class PlayerEditorScreen : public MenuScreen {
public:
    using MenuScreen::MenuScreen;

    // The lesson in building: whether it runs, what its step has waited for, and its end.
    bool isTutorialActive() const { return false; }
    void meetRequirement(const std::string& /*name*/) {}
    void resetTutorial() {}
};
