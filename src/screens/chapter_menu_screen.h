#pragma once

#include "economy/leaderboard.h"
#include "screens/chapter_container.h"
#include "screens/menu_screen.h"

// The main menu: the twelve acts, and what else there is to do.
class ChapterMenuScreen final : public MenuScreen {
public:
    using MenuScreen::MenuScreen;

    void populateMenuScreen() override;
    void onDisplay() override;
    void onHide() override;
    void update(double milliseconds) override;

    // Opens the board of an act, or the chapter's story before it.
    void setNextAct(int chapter, int act);
    // Celebrates the act that this one has opened, as soon as the menu is shown.
    void setActJustUnlocked(int chapter, int act);

    void showArrows();  // towards what is new here

    // What the buttons do.
    void handleNextChapter(const ActionArgs& args);
    void goToEditorScreen();
    void goToMyLevelScreen(const ActionArgs& args);
    void goToFeaturedScreen();
    void goToTopWeeklyScreen();
    void actionLaunchSettings();

private:
    struct Place {
        int chapter = 0, act = 0;
    };

    const NamedActions& namedActions() const override;

    void showLocks();
    void showFriends();
    void showArrow(const char* name, bool visible);
    void onFriendScores();
    void reloadInbox();
    // Signed in and open; without a sign-in the game tries to connect instead.
    bool mayEnter(const char* feature);
    void leaveFor(int screen, const char* tutorial);

    Ref<ChapterContainer> _chapterContainer;       // the acts
    Ref<ChapterContainer> _bottomButtonContainer;  // everything else
    Ref<Leaderboard> _leaderBoard;                 // null unless the player is in the social network
    Place _inProgress;                             // the last act that is open
    bool _firstDisplay = true;
    bool _actJustUnlocked = false;
};
