#pragma once

#include "screens/map_list.h"
#include "screens/menu_screen.h"

// One player's page: the levels they built and those they rated, and what one can do
// for them. mUserID says whose page it is.
class ProfileMenuScreen final : public MenuScreen {
public:
    using MenuScreen::MenuScreen;

    void populateMenuScreen() override;
    void onDisplay() override;

    // Opens the page of the pressed button's user, once their levels are known.
    void accessFriendProfile(const ActionArgs& args);
    void addFriend(const ActionArgs& args);
    void sendGift();
    void postToWallCreateLevel(const ActionArgs& args);  // asks the friend to build a level
    void playLevel(const ActionArgs& args);              // of the pressed button

    bool showHeartReward = false;  // at the next display

private:
    const NamedActions& namedActions() const override;

    bool isOwnPage() const;
    void openPage();
    void showTitle();
    void fillFixedButtons();

    Ref<MapList> _userMaps, _userRatedMaps;
};
