/*
 * Plays the story through its screens and follows a session from the popup before a level to the
 * win or the next try. A win is brought about by putting the character on the exit; pressing back,
 * pausing or replaying then shows what has been kept. Progress is read from the saved game and
 * from the story, and once after the game has been ended and started again. Most steps wait for a
 * named screen or popup, since the next press needs it to be there.
 */
#include "play/play_session.h"

#include "game/played_game.h"
#include "level/collision_manager.h"
#include "level/score_manager.h"
#include "level/world.h"
#include "play/tutorial_manager.h"
#include "play/ui_manager.h"
#include "player/saved_game.h"
#include "story/story.h"

namespace {

struct SessionTest : PlayedGame {
    static World& world() { return *GombleEngine::getInstance()->EngineWorld(); }
    // The character stands on the exit, and cheers.
    void land() {
        world().collisionManager()->bringCharacterToExit();
        // Few enough that the win has not yet been shown: the state is still play, so a test can
        // act between the landing and the popup.
        frames(10);
        ASSERT_EQ(world().state(), World::STATE_PLAY);
    }
    SavedGame& progress = SavedGame::getInstance();
};

TEST_F(SessionTest, AWinCountsFromTheLandingOnWhateverIsPressedThen) {
    startBoard();
    startLevel(1);
    land();
    // Goes back before the win popup has come up. The second level is left only after it, and both
    // must count.
    pressBack();
    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    EXPECT_TRUE(progress.getLevelScore(1, 1)->isCompleted);
    EXPECT_TRUE(Story::isNextLevel(1, 2));

    startLevel(2);
    land();
    ASSERT_TRUE(waitFor("popup_level_win"));
    pressBack();
    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    EXPECT_TRUE(Story::isNextLevel(1, 3));
    end();  // the game is killed: what was saved counts
    start();
    EXPECT_TRUE(Story::isNextLevel(1, 3));
}

TEST_F(SessionTest, ALevelBeginsOnceItsLessonHasBeenReadAlsoWhenItsTriesAreBoughtAnew) {
    startBoard();
    press("level_1");
    ASSERT_TRUE(waitFor("popup_interstitial"));
    // The reference is kept over both rounds, as the tries bought anew belong to the same session.
    PlaySession& session = *GombleEngine::getInstance()->EngineSession();
    // Set while the first popup waits, when the played level exists and its lesson has not been
    // shown yet.
    GombleEngine::getInstance()->EnginePlayedLevel()->lessons = {.popup = "popup_tutorial_cannon"};
    for (const char* offer : {"before the first try", "after the last one"}) {
        SCOPED_TRACE(offer);
        frames(300);
        press("play");
        ASSERT_TRUE(waitFor("popup_tutorial_cannon"));
        // However long the lesson is read, the clock stays at 0 and the box with the name of the
        // level stays hidden.
        frames(300);
        EXPECT_EQ(session.clock().getTotalTime(), 0u);
        EXPECT_FALSE(session.hud().levelBox()->visible());
        press("lesson_ok");
        frames(60);
        // About 25 ms for each of the 60 frames, with room for frames that pass while waiting.
        EXPECT_NEAR(session.clock().getTotalTime(), 1500, 300);
        EXPECT_TRUE(session.hud().levelBox()->visible());
        EXPECT_EQ(session.hud().levelBox()->alpha(), 1);
        // By now 330 frames have passed since the lesson was closed, and the box has faded away.
        frames(270);
        EXPECT_EQ(session.hud().levelBox()->alpha(), 0);

        // Losing with no tries left brings the first popup again, from which the second round
        // starts.
        GombleEngine::getInstance()->EngineScoreManager()->setNumTriesLeft(0);
        world().beginFailTimer();
        ASSERT_TRUE(waitFor("popup_interstitial"));
    }
}

TEST_F(SessionTest, WhoPlaysAWonLevelAgainIsTaughtNothingAnew) {
    startBoard();
    startLevel(1);
    TutorialManager& tutorials = *GombleEngine::getInstance()->EngineTutorialManager();
    // This is the first visit, so the lesson on launching is on. After the win the same level
    // starts with none.
    EXPECT_EQ(tutorials.currentTutorial(), TutorialManager::TUTORIAL_ARROW_LAUNCH);
    land();
    ASSERT_TRUE(waitFor("popup_level_win"));
    press("win_replay_button");
    ASSERT_TRUE(waitFor("popup_interstitial"));
    press("play");
    ASSERT_TRUE(waitFor("level_ready"));
    EXPECT_EQ(tutorials.currentTutorial(), TutorialManager::TUTORIAL_NONE);
}

TEST_F(SessionTest, WhoLeavesALevelThatIsPausedPlaysTheNextOne) {
    startBoard();
    startLevel(1);
    land();
    ASSERT_TRUE(waitFor("popup_level_win"));
    // Losing and regaining the focus pauses the game although the win popup is already there.
    app.dispatchEvent(Event::DEACTIVATE);
    app.dispatchEvent(Event::ACTIVATE);
    ASSERT_TRUE(waitFor("popup_pause_gameplay"));
    pressBack();
    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    // Leaves time for a popup that was still due, as none may follow the player to the board.
    frames(60);
    EXPECT_FALSE(popups().isPopupShown());
    startLevel(1);
    // The pause belonged to the level that was left and must not carry over to this one.
    EXPECT_FALSE(world().isPaused());
}

}  // namespace
