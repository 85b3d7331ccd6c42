/*
 * Plays through the board's rules: which levels are open, where the player stands, and what a
 * blocker and the gate at the end of an act hold back. A test prepares progress with open(), wins
 * levels with win() and reads the board back as a row of ten signs from levels(). SavedGame holds
 * the progress that both sides share, and restart() ends and starts the game to see that the same
 * state comes back from it.
 */
#include "board/meta_game_board.h"

#include "animation/anim_engine.h"
#include "game/played_game.h"
#include "player/saved_game.h"
#include "screens/meta_game_menu_screen.h"
#include "story/story.h"
#include "story/unlock_manager.h"

namespace {

struct MetaGameBoardTest : PlayedGame {
    static MetaGameMenuScreen& screen() { return *screens().metaGameMenuScreen(); }
    static MetaGameBoard& board() { return *screen().metagameBoard(); }

    // An act of the first chapter, with the acts before it done and its first levels won.
    void open(int act, int won) {
        for (int i = 1; i < act; ++i) progress.completeAct(1, i);
        // The position counts the levels won within the act, so it is set only while the act is
        // unfinished; 3 in the third act stands for levels 21 to 23.
        if (!progress.isActCompleted(1, act)) progress.setStoryNodePosition(won);
        GombleEngine::getInstance()->EngineUnlockManager()->initializeUnlockable();  // as a start does
        enter(act);
    }
    void enter(int act) {
        screens().switchWindow(MenuScreenManager::SCREEN_CHAPTER);
        MissionManager::showAct({1, 0});  // the first one would begin with its story
        screen().populateAct(1, act);
        ASSERT_TRUE(waitFor("metaGameMenuScreen"));
        frames(5);
    }
    // Progress is not prepared again here, so whatever the board shows afterwards was kept over
    // the restart.
    void restart(int act) {
        end();
        start();
        enter(act);
    }
    // And comes back from the level.
    void win(int level, int peppers = 5) {
        Story::win(1, level, {.peppers = peppers, .time = 9000, .score = 100});
        // The board takes up a new result when its screen is displayed; popups that come with it
        // are closed before the frames run on.
        screen().onDisplay();
        while (popups().isPopupShown()) popups().hidePopup(), frames(2);
        frames(60);
    }
    // Locked, open and won levels, and the number of the stop where the player stands.
    std::string levels() {
        std::string shown;
        for (int i = 1; i <= 10; ++i) {
            // Levels count on through the acts: the fourth stop of act 3 is (3 - 1) * 10 + 4 = 24.
            const int level = (board().currentActID() - 1) * 10 + i;
            const bool isWon = progress.getLevelScore(1, level)->isCompleted;
            // The lock is asked first, so a won level that is locked would show as '-' and fail
            // the comparison.
            shown += board().getNodeWithLevelID(level)->isLock() ? '-' : isWon ? 'x' : 'o';
        }
        return shown;
    }
    // Gives 0 when the player stands at no stop.
    static int place() { return board().currentNode() ? board().currentNode()->level() : 0; }

    SavedGame& progress = SavedGame::getInstance();
};

TEST_F(MetaGameBoardTest, AWinOpensTheNextLevelForGood) {
    start();
    open(1, 0);
    EXPECT_EQ(levels(), "o---------");
    press("level_2");
    EXPECT_FALSE(popups().isPopupShown());
    EXPECT_TRUE(GombleEngine::getInstance()->isInNavigationMenu());

    win(1, 3);
    EXPECT_EQ(levels(), "xo--------");
    restart(1);
    EXPECT_EQ(levels(), "xo--------");
    EXPECT_EQ(place(), 2);
    win(2), win(3), win(4);
    // Winning level 1 once more must neither move the player back nor open a sixth level.
    win(1);
    EXPECT_EQ(levels(), "xxxxo-----") << "an old level is won again";

    press("level_5");
    ASSERT_TRUE(waitFor("popup_interstitial"));
    EXPECT_EQ(GombleEngine::getInstance()->EnginePlayedLevel()->settings.level, 5);
}

TEST_F(MetaGameBoardTest, ABlockerHoldsThePlayerUntilItIsPaidFor) {
    start();
    open(3, 3);
    win(24);
    // Level 24 is won, but 25 stays locked because the blocker stands between them.
    EXPECT_EQ(levels(), "xxxx------");
    EXPECT_EQ(board().currentNode(), board().blocker());
    restart(3);
    EXPECT_EQ(board().currentNode(), board().blocker());

    Story::passBlocker({1, 3});
    // The story was changed behind the board's back, so the board has to be told to look again.
    board().refreshBoard();
    EXPECT_EQ(levels(), "xxxxo-----");
    EXPECT_FALSE(board().blocker()->button->visible());
    restart(3);
    EXPECT_EQ(levels(), "xxxxo-----");
    EXPECT_EQ(board().currentNode(), board().getNodeWithLevelID(25));
}

TEST_F(MetaGameBoardTest, TheGateOpensForPeppers) {
    start();
    open(1, 9);
    win(10, 1);
    EXPECT_EQ(levels(), "xxxxxxxxxx");
    EXPECT_EQ(board().currentNode(), board().gate()) << "too few peppers";
    press("gate");
    EXPECT_TRUE(waitFor("popup_metagame_act_locked"));
    popups().hideAllPopups();

    // Nine levels with 5 peppers and the tenth with 1 make 46, which is enough for the gate.
    for (int level = 1; level < 10; ++level) progress.getLevelScore(1, level)->pepperAmount = 5;
    press("gate");  // as far as it goes, they have been caught elsewhere
    // The act counts as completed as soon as the gate is pressed, before its opening has been
    // played.
    EXPECT_TRUE(progress.isActCompleted(1, 1));
    // A level is put in place while the gate is still opening. The news of the next act has to
    // wait until that level is gone and the board is displayed again.
    GombleEngine::getInstance()->install(make<PlayedLevel>(PlayedLevel::Kind::Bonus));
    frames(300);
    EXPECT_FALSE(popups().isPopupShown()) << "over the level that was opened while the gate did";
    GombleEngine::getInstance()->uninstall<PlayedLevel>();
    screen().onDisplay();
    EXPECT_TRUE(waitFor("popup_metagame_act_unlocked_rework")) << "when the gate stands open";
    // The position starts anew for the next act; the finished one must still show all its levels
    // as won, which is checked below.
    EXPECT_EQ(progress.getStoryNodePosition(), 0);
    popups().hideAllPopups();

    enter(1);
    EXPECT_EQ(levels(), "xxxxxxxxxx");
    EXPECT_FALSE(board().gate()->button->visible());
    enter(2);
    EXPECT_EQ(levels(), "o---------");
}

TEST_F(MetaGameBoardTest, ABoardThatIsLeftLeavesNothingBehind) {
    start();
    open(1, 2);
    enter(2);
    enter(1);
    // Counted after both acts have been visited once, so that what a first visit sets up for good
    // is not taken for a leftover.
    const int objects = AnimEngine::getInstance().numObjects();
    for (int i = 0; i < 5; ++i) enter(2), enter(1);
    EXPECT_EQ(AnimEngine::getInstance().numObjects(), objects);
}

}  // namespace
