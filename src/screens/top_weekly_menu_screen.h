#pragma once

#include "screens/menu_screen.h"

// The players' levels that were rated best this week.
class TopWeeklyMenuScreen final : public MenuScreen {
public:
    using MenuScreen::MenuScreen;

    // Sends the rating that the player chose for the level they have played.
    void ratePlayedLevel(const std::string& /*ownerId*/) {}
};
