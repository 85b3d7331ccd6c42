#pragma once

#include "screens/menu_screen.h"

// The challenges that friends have sent.
class ChallengeMenuScreen final : public MenuScreen {
public:
    using MenuScreen::MenuScreen;
};
