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
    void onHide() override;

    // Opens the page of the pressed button's user, once their levels are known.
    void accessFriendProfile(const ActionArgs& args);
    void addFriend(const ActionArgs& args);
    void sendGift();
    void postToWallCreateLevel(const ActionArgs& args);  // asks the friend to build a level
    void profileButtonPressed(const ActionArgs& args);   // plays a level of the page's owner
    void lastRatedButtonPressed(const ActionArgs& args);

    // Sends the rating that the player chose for the level they have played.
    void ratePlayedLevel(const std::string& ownerId);
    void refreshLevelDisplay();  // which levels still wait for a rating

    bool showHeartReward = false;  // at the next display

private:
    const NamedActions& namedActions() const override;

    bool isOwnPage() const;
    void onLevelsAnswer(Event& event);
    void onServerError(Event& event);
    void listenToAnswers(bool isOn);
    void openPage();
    void showTitle();
    void fillFixedButtons();
    void play(const UIButton& button, const std::string& owner);  // nobody: the page's owner
    void onLevelRated(Event& event);

    Ref<MapList> _userMaps, _userRatedMaps;
    int _oldChapter = 0, _oldAct = 0;  // where the player was before the page; its levels move on
};
