#pragma once

#include "board/meta_game_board.h"
#include "engine/value.h"
#include "screens/menu_screen.h"

// The screen that shows an act's board. From here levels are started, and here their win counts.
class MetaGameMenuScreen : public MenuScreen {
public:
    using MenuScreen::MenuScreen;

    MetaGameBoard* metagameBoard() const { return _metagameBoard.get(); }

    // Opens an act; the first of a chapter begins with its story.
    void populateAct(int chapter, int act);
    void switchToMetaGameScreen();  // its pictures are there
    void switchToMetaGameScreen_afterLoadGateCheck();

    // What the buttons on the board do. After the button comes its number, the level.
    void nodeAction(const Value::List& args);
    void showInterstitialPopup(const Value::List& args);
    void blockerAction(const Value::List& args);
    void gateAction(const Value::List& args);
    void actionCharacterReward(const Value::List& args);
    void actionTopWeeklyFeatured();
    void actionChallengeMenuScreen();
    void actionBuild();

    // Starts a level; without a number the current one, as the interstitial popup does.
    void playLevel(const Value::List& args = {});
    void playChallenge(const Value::List& args);  // after the button: the challenge
    void showTutorial(int level);
    void levelComplete();  // the level that was played last is won

private:
    Ref<MetaGameBoard> _metagameBoard;
};
