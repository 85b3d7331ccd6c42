#pragma once

#include "screens/menu_screen.h"

// One player's page: their levels, and what one can do for them.
class ProfileMenuScreen final : public MenuScreen {
public:
    using MenuScreen::MenuScreen;

    // Opens the page of the pressed button's user.
    void accessFriendProfile(const ActionArgs& /*args*/) {}
    void addFriend(const ActionArgs& /*args*/) {}
    // Sends the rating that the player chose for the level they have played.
    void ratePlayedLevel(const std::string& /*ownerId*/) {}
    void refreshLevelDisplay() {}  // which levels still wait for a rating

    bool showHeartReward = false;  // at the next display

private:
    const NamedActions& namedActions() const override;
};
