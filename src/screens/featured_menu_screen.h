#pragma once

#include "screens/menu_screen.h"

// Six levels that the game's makers recommend.
class FeaturedMenuScreen final : public MenuScreen {
public:
    using MenuScreen::MenuScreen;
};
