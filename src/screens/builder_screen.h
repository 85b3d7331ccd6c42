#pragma once

#include "screens/menu_screen.h"

// The places for the player's own levels, in front of the level editor.
class BuilderScreen final : public MenuScreen {
public:
    using MenuScreen::MenuScreen;
};
