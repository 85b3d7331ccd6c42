#pragma once

#include "board/meta_game_board.h"
#include "play/played_level.h"
#include "screens/menu_screen.h"

// The screen that shows an act's board. From here levels are started.
class MetaGameMenuScreen final : public MenuScreen {
public:
    MetaGameMenuScreen(const Xml& data, const std::string& name);
    ~MetaGameMenuScreen() override;

    MetaGameBoard* metagameBoard() const { return _metagameBoard.get(); }

    // Opens an act; the first of a chapter begins with its story.
    void populateAct(int chapter, int act);
    void switchToMetaGameScreen();  // its pictures are there
    void switchToMetaGameScreen_afterLoadGateCheck() { _metagameBoard->metaGameBoard_LoadGate_Check(); }

    void onDisplay() override;
    void onHide() override;
    void onResize() override;
    void update(double milliseconds) override;

    // What the buttons on the board do. After the button comes its number, the level.
    void nodeAction(const ActionArgs& args);
    void showInterstitialPopup(const ActionArgs& args);
    void blockerAction(const ActionArgs& args);
    void blockerActionWithTutorial(const ActionArgs& args);
    void gateAction(const ActionArgs& args);
    void actionCharacterReward(const ActionArgs& args);
    void actionTopWeeklyFeatured();
    void actionChallengeMenuScreen();
    void actionBuild();

    void playChallenge(const ActionArgs& args);  // after the button: the challenge

private:
    const NamedActions& namedActions() const override;
    LevelNode* openNode(const ActionArgs& args) const;
    bool showChallenge(const ActionArgs& args, const LevelNode& node);
    Ref<PlayedLevel> levelOf(const LevelNode& node) const;
    void noteFirstLaunch(int chapter, int act, int level);
    void switchToFeature(std::initializer_list<const char*> elements, int screen);

    Ref<MetaGameBoard> _metagameBoard;
    bool _isBottleDue = false;  // to show what is in it
};
