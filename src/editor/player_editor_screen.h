#pragma once

#include "screens/menu_screen.h"

// The screen around a level that is being built.
class PlayerEditorScreen : public MenuScreen {
public:
    using MenuScreen::MenuScreen;
};
