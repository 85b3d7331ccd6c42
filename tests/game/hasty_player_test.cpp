/*
 * Goes on to the next step while a request, a sign-in or a level is still under way, and checks
 * that the late outcome doesn't disturb what came after. The fixture starts a story level straight
 * from the map manager and can make every later request fail, so both can happen at a chosen
 * frame. press() spends 30 frames after its tap; where the next step must come sooner, the tests
 * use tap() and count the frames themselves.
 */
#include "game/friends_game.h"
#include "play/map_manager.h"
#include "player/saved_game.h"
#include "screens/profile_menu_screen.h"
#include "story/mission_manager.h"
#include "ui/ui_button.h"

namespace {

// Somebody who goes on before anybody has answered.
struct HastyPlayerTest : FriendsGame {
    void loseTheLine() {
        network.faultOf = [](const std::string&) { return StandIn::Fault::Lost; };
    }
    static GombleEngine& game() { return *GombleEngine::getInstance(); }
    void playStory() {
        const auto level =
            make<PlayedLevel>(PlayedLevel::Kind::Story, game().EngineMissionManager()->settingsOf(1, 1, 1));
        level->isPaid = true;
        game().EngineMapManager()->play(level);
    }
    // For longer than the game waits for a server.
    void waitForNobody() { frames(40 * 60); }
};

TEST_F(HastyPlayerTest, PlaysOnWhenAFriendsPageComesLate) {
    ASSERT_NO_FATAL_FAILURE(startAs("ben"));
    toChapterMenu();
    const auto friendButton = make<UIButton>(Xml::parse("<Button><name>friend</name></Button>"));
    friendButton->mUserID = "100001";
    // No frame passes between this and playStory(), so the level is asked for before the page can
    // be shown. friendButton has to live on meanwhile, as the action gets a bare pointer.
    screens().profileScreen()->accessFriendProfile({friendButton.get()});
    playStory();
    ASSERT_TRUE(waitFor("level_ready"));
    frames(300);
    EXPECT_TRUE(isPlayed(PlayedLevel::Kind::Story));
    EXPECT_TRUE(game().inputEnabled());
    EXPECT_FALSE(screens().profileScreen()->isShown());
}

TEST_F(HastyPlayerTest, IsntAskedInAnotherLevelToSaveWhatHeHasBuilt) {
    ASSERT_NO_FATAL_FAILURE(startAs("ben"));
    toChapterMenu();
    SavedGame::getInstance().setBuilderTutorialPlayed(true);
    press("ui_main_menu_build_button");
    ASSERT_TRUE(waitFor("builder_slot_1"));
    press("builder_slot_1");
    ASSERT_TRUE(waitFor("playerEditorUI"));
    loseTheLine();
    popups().callAction("actionSaveShareLevel", {});
    // The player leaves 30 frames into the save. The long wait in the level then gives a popup
    // about the failed save time to show up.
    frames(30);
    popups().callAction("actionExitLevel", {});
    playStory();
    ASSERT_TRUE(waitFor("level_ready"));
    waitForNobody();
    EXPECT_FALSE(popups().isShowing(PopupManager::POPUP_SAVE_LEVEL));
}

TEST_F(HastyPlayerTest, WhoConnectsAndPlaysAsAGuestAtOnceDoesOneOfBoth) {
    open();
    tap("ui_pre_facebook_button_green");
    // Six frames, a fifth of what press() grants, so the second button is hit before the first has
    // had its time.
    frames(6);
    tap("ui_pre_facebook_button_red");
    ASSERT_TRUE(waitFor("100003"));
    press("ui_facebook_popup_button_close");
    ASSERT_TRUE(waitFor("chapterMenuScreen"));
    frames(300);
    EXPECT_FALSE(findShown(app.stage(), "100003"));
    EXPECT_FALSE(popups().isPopupShown());
}

TEST_F(HastyPlayerTest, AnswersTheQuestionWhoseProgressCountsOnce) {
    open();
    press("ui_pre_facebook_button_red");
    ASSERT_TRUE(waitFor("chapterMenuScreen"));
    game().onFacebookReconnection();
    ASSERT_TRUE(waitFor("ui_pre_facebook_button_green"));
    press("ui_pre_facebook_button_green");
    ASSERT_TRUE(waitFor("100003"));
    press("100003");
    ASSERT_TRUE(waitFor("btn_progressionloss_cancel")) << Log::lastError();
    loseTheLine();
    tap("btn_progressionloss_cancel");
    // Half the time of press(): the popup has to go without an answer from the server.
    frames(15);
    EXPECT_FALSE(popups().isShowing(PopupManager::POPUP_PROGRESSION_LOSS));
    EXPECT_TRUE(waitFor("chapterMenuScreen"));
}

TEST_F(HastyPlayerTest, CanPlayAfterASignInThatEndedWhileALevelWasLoading) {
    PlayedGame::start();
    playStory();
    game().onFacebookDisconnection();
    // Named in full because the waitFor() that takes a name hides this one, which takes a
    // condition.
    ASSERT_TRUE(WholeGame::waitFor([] { return game().isInitialLoadingCompleted(); }));
    ASSERT_TRUE(waitFor("chapterMenuScreen"));
    frames(60);
    playStory();
    EXPECT_TRUE(waitFor("level_ready"));
}

}  // namespace
