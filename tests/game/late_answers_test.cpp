#include "economy/challenge.h"
#include "engine/file_event_library.h"
#include "game/friends_game.h"
#include "level/world.h"
#include "play/challenge_manager.h"
#include "play/played_level.h"
#include "player/saved_game.h"
#include "server/data_layer.h"
#include "story/mission_manager.h"

namespace {

// What the server says when Ben has gone on to something else.
struct LateAnswersTest : FriendsGame {
    static constexpr double LATE = 8'000;  // milliseconds

    LateAnswersTest() {
        network.game.readPrices(Xml::parse(Files::readNow("server/monetization.xml").bytes));
    }

    // A request is slow if its address or body contains slowRequest anywhere; "?" thus slows each
    // one that has a question mark in it. The server is set after the chapter menu is reached, so
    // the sign-in itself isn't held up.
    void start(const std::string& slowRequest) {
        startAs("ben");
        toChapterMenu();
        Http::setServer([this, slowRequest](const Http::Request& request) {
            // The network answers at once and only the delivery waits, so network.state changes
            // long before the game hears of it.
            const auto reply = network.answer(request);
            const bool isSlow = (request.address + request.body).find(slowRequest) != std::string::npos;
            return Http::Reply({.bytes = reply.answer.body, .status = reply.answer.status},
                               isSlow ? LATE : 0);
        });
    }
    void startAtBonusOffer(const std::string& slowRequest) {
        start(slowRequest);
        press("act_1_2");
        ASSERT_TRUE(waitFor("metaGameMenuScreen"));
        popups().showPopup(PopupManager::POPUP_BONUS_REQ_PEPPERS);
        ASSERT_TRUE(waitFor("bonus_play_now"));
    }
    void pass(double milliseconds) {
        // Runs whole frames, so it may overshoot by part of one; for zero milliseconds it runs
        // none.
        for (const double end = Clock::now() + milliseconds; Clock::now() < end;) frames(1);
    }
    static GombleEngine& game() { return *GombleEngine::getInstance(); }
};

TEST_F(LateAnswersTest, ABonusLevelThatWasBoughtWaitsForWhoHasGone) {
    ASSERT_NO_FATAL_FAILURE(startAtBonusOffer("PurchaseCmd"));
    press("bonus_play_now");
    pass(2'000);
    // Two seconds after the purchase its answer is still six seconds away. By then another act is
    // on show, and the bonus has to be booked for act 2, where it was bought, without opening a
    // level.
    screens().switchWindow(MenuScreenManager::SCREEN_CHAPTER);
    MissionManager::showAct({1, 1});
    pass(LATE);
    EXPECT_TRUE(game().isInNavigationMenu());
    EXPECT_TRUE(SavedGame::getInstance().getBonusLevelsPlayed(1, 2)["bonusLevel3"]);
    EXPECT_FALSE(SavedGame::getInstance().getBonusLevelsPlayed(1, 1)["bonusLevel3"]);
}

// The way back to the server would take it from him.
TEST_F(LateAnswersTest, NoNewsOfTheServerComeOverABonusLevelThatWasJustBought) {
    for (const char* news : {FileEventLibrary::SERVER_DISCONNECTED, FileEventLibrary::SERVER_UPDATE}) {
        for (const int framesLater : {0, 100}) {  // while the button gives way, and in the level
            SCOPED_TRACE(std::string(news) + " after " + std::to_string(framesLater));
            ASSERT_NO_FATAL_FAILURE(startAtBonusOffer("?"));
            // tap() and not press(), whose 30 frames would make the case of 0 frames impossible.
            tap("bonus_play_now");
            frames(framesLater);
            Login::getInstance().manualDisconnect();
            Login::getInstance().eventDispatcher()->dispatchEvent(news);
            frames(200);
            // With 0 frames the news wins: the player stays in the menus and sees a popup. With
            // 100 the level wins, and no popup may cover it.
            EXPECT_EQ(game().isInNavigationMenu(), framesLater == 0);
            EXPECT_EQ(popups().isPopupShown(), framesLater == 0);
        }
    }
}

TEST_F(LateAnswersTest, ALevelIsSavedOnceThoughSomethingElseIsRefusedMeanwhile) {
    start("SetCustomLevelDataCmd");
    // Ben may own levels already, so the end is compared with this count. Since the network stores
    // a level as soon as it is asked to, a save that was sent twice would show as two more.
    const size_t before = network.state["players"]["100003"]["levels"].size();
    press("ui_main_menu_build_button");
    ASSERT_TRUE(waitFor("builder_slot_2"));
    press("builder_slot_2");
    ASSERT_TRUE(waitFor("editor_play_button"));
    press("editor_play_button");
    ASSERT_TRUE(waitFor("level_ready"));
    game().EngineWorld()->beginWinTimer();
    ASSERT_TRUE(waitFor("popup_save_level"));
    frames(60);
    press("ui_popup_btn_save_level");
    // Comes 30 frames after the button, while the answer to the save is still held back. The error
    // belongs to no request of this test and mustn't bring the save popup back.
    DataLayer::getInstance().mEventDispatcher.dispatchEvent(FileEventLibrary::SERVER_ERROR);
    frames(60);
    EXPECT_FALSE(popups().isShowing(PopupManager::POPUP_SAVE_LEVEL));
    ASSERT_TRUE(waitFor("playerEditorLevelScreen"));
    EXPECT_EQ(network.state["players"]["100003"]["levels"].size(), before + 1);
}

TEST_F(LateAnswersTest, APictureStandsBesideNoOtherName) {
    start("100005/picture");
    const auto challengeOf = [](const char* friendId) {
        return ActionArgs{Value(), Value(),
                          make<Challenge>(Challenge::Terms{.challengerFacebookID = friendId}).get()};
    };
    const auto picture = [this] {
        return popups()
            .getPopup(PopupManager::POPUP_VS_CHALLENGE)
            ->findImageObject("challenger_image")
            ->getBitmap()
            ->pixels();
    };
    popups().showPopup(PopupManager::POPUP_VS_CHALLENGE, challengeOf("100005"));
    ASSERT_TRUE(waitFor("popup_metagame_challenge"));
    popups().hidePopup();
    popups().showPopup(PopupManager::POPUP_VS_CHALLENGE, challengeOf("100006"));
    // Time for the second friend's picture, which isn't slowed. The snapshot is taken before the
    // first friend's picture is due, and the pass(LATE) after it runs past that moment.
    pass(2'000);
    const auto before = picture();
    pass(LATE);
    EXPECT_EQ(picture(), before);
}

TEST_F(LateAnswersTest, AChallengeCarriesTheLevelThatWasPlayed) {
    start("?");
    press("act_1_2");
    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    startLevel(11);
    // Puts another map in the place of the loaded one while level 11 is open. If the challenge
    // took its level from here, the name would turn up on the server.
    DataLayer::getInstance().mMapData = Xml::parse("<World><LevelName name='another'/><Entity/></World>");
    game().EngineChallengeManager()->sendNewChallenge({.friendID = "100005", .score = 500});
    pass(3'000);
    for (const auto& [id, level] : network.state["players"]["100003"]["levels"].items())
        EXPECT_EQ(std::string(level["data"]).find("another"), std::string::npos);
}

// On the board they are ranked by their scores, and those have gone with the login.
TEST_F(LateAnswersTest, NobodyIsRankedByHeartsAfterASignInWasTurnedDown) {
    start("?");
    press("ui_main_menu_mylevels_button");
    ASSERT_TRUE(waitFor("profileMenuScreen"));
    Login::getInstance().onConnectionLost();
    ASSERT_TRUE(waitFor("popup_server_disconnect"));
    press("ui_popup_reconnect_button");
    ASSERT_TRUE(waitFor("ui_pre_facebook_button_red"));
    // Turns the sign-in down; the board must then show slots but no friend's entry.
    press("ui_pre_facebook_button_red");
    pressBack();
    ASSERT_TRUE(waitFor("chapterMenuScreen"));
    press("act_1_2");
    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    EXPECT_TRUE(waitFor("leader_board_slot"));
    EXPECT_FALSE(findShown(app.stage(), "leader_board_friend"));
}

}  // namespace
