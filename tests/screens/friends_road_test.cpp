/*
 * Plays whole ways through the game for somebody with friends: signing in late, losing the line,
 * coming back, and using the pages that need friends. The tests press buttons as a player does and
 * wait for names to appear on the stage, while a server in the same process answers, refuses,
 * delays or loses what the game asks. Steps that several tests need are helpers of the fixture.
 * Those contain ASSERTs, which leave only the helper, so most calls are wrapped in
 * ASSERT_NO_FATAL_FAILURE to end the test as well.
 */
#include "board/menu_hud.h"
#include "game/friends_game.h"
#include "level/world.h"
#include "player/saved_game.h"
#include "screens/challenge_list.h"
#include "server/level_loader.h"
#include "story/level_manager.h"

namespace {

// For Ben, who has come some way and has friends.
struct FriendsRoadTest : FriendsGame {
    void startWithFriends() {
        ASSERT_NO_FATAL_FAILURE(startAs("ben"));
        toChapterMenu();
    }
    // Turning down the offer to sign in makes the player a guest.
    void openAsGuest() {
        open();
        press("ui_pre_facebook_button_red");
        ASSERT_TRUE(waitFor("chapterMenuScreen")) << Log::lastError();
    }
    // By the button of the popup that is up.
    void goToLoginPage(const std::string& button) {
        // The button leads to the offer first, and only its green button to the login page. The
        // page is there when the entry of Ben, "100003", can be seen.
        ASSERT_TRUE(waitFor(button));
        press(button);
        ASSERT_TRUE(waitFor("ui_pre_facebook_button_green"));
        press("ui_pre_facebook_button_green");
        ASSERT_TRUE(waitFor("100003"));
    }
    // A guest loses the connection in a level, and comes to the login page.
    void reconnectInLevel() {
        openAsGuest();
        enterBoard();
        startLevel(1);
        // Comes over the running level, which stays loaded behind the popup and the login page.
        popups().interruptWith(PopupManager::POPUP_SERVER_DISCONNECT);
        ASSERT_NO_FATAL_FAILURE(goToLoginPage("ui_popup_reconnect_button"));
    }
    // A guest becomes Ben. Something may happen before anybody answers.
    void signInLater(const std::function<void()>& meanwhile = [] {}) {
        openAsGuest();
        EXPECT_FALSE(Login::getInstance().isConnected());
        popups().showPopup(PopupManager::POPUP_SETTINGS);
        ASSERT_NO_FATAL_FAILURE(goToLoginPage("ui_popup_settings_facebook"));
        // The entry is there for certain, because goToLoginPage has waited for it.
        const std::optional<Point> ben = centreOf(findShown(app.stage(), "100003"));
        // The pointer is used directly and no frame is awaited, so meanwhile runs after the choice
        // but before the game goes on.
        app.pointers().press(*ben);
        app.pointers().release(*ben);
        meanwhile();
    }
};

TEST_F(FriendsRoadTest, AGuestSignsInLaterAndChoosesWhoToBe) {
    signInLater();
    EXPECT_TRUE(waitFor("popup_progression_loss")) << Log::lastError();  // Ben has come further
    EXPECT_TRUE(Login::getInstance().isConnected());
}

// Whatever is opened meanwhile, the question comes over it, and can be answered.
TEST_F(FriendsRoadTest, WhoOpensTheSettingsWhileTheSignInRunsIsStillAsked) {
    signInLater([] { popups().showPopup(PopupManager::POPUP_SETTINGS); });
    ASSERT_TRUE(waitFor("btn_progressionloss_continue")) << Log::lastError();
    // Going on must lead into the game as usual, where the gifts are the next popup.
    press("btn_progressionloss_continue");
    EXPECT_TRUE(waitFor("popup_gifting")) << Log::lastError();
}

TEST_F(FriendsRoadTest, AnOutdatedGameThatSignsInLaterIsToldSo) {
    // Must be set before the sign-in, which then fails with this text.
    network.game.refusal = "Outdated client version";
    signInLater();
    EXPECT_TRUE(waitFor("popup_update_required")) << Log::lastError();
}

TEST_F(FriendsRoadTest, WhoWaitsForASilentServerCanGoOnAlone) {
    open("ben");
    // Only the packet with the sign-in gets lost. Everything else is answered, so the login itself
    // succeeds and the game waits for its server alone.
    network.faultOf = [](const std::string& packet) {
        return packet.find("SignInCmd") == packet.npos ? StandIn::Fault::None : StandIn::Fault::Lost;
    };
    const double asked = Clock::now();
    press("ui_pre_facebook_button_green");
    ASSERT_TRUE(waitFor("ui_facebook_popup_button_close"));
    // The way out has to be offered soon, not only when the server counts as silent.
    EXPECT_LT(Clock::now() - asked, 5000);
    press("ui_facebook_popup_button_close");
    EXPECT_TRUE(waitFor("chapterMenuScreen")) << Log::lastError();
    EXPECT_FALSE(Login::getInstance().isConnected());
}

TEST_F(FriendsRoadTest, AGuestIsntToldOfHeartsThatSomebodyElseHasEarned) {
    // The hearts wait at the server for Ben. The guest who plays next on the same machine must not
    // see a popup about them.
    network.state["players"]["100003"]["counters"]["numHeartsReceived"] = 5;
    startAs("ben");  // and he leaves before he hears of them
    openAsGuest();
    frames(60);
    EXPECT_FALSE(popups().isPopupShown());
}

TEST_F(FriendsRoadTest, TheLoginPageThatWasClosedBeforeItCameStaysAway) {
    open();
    popups().interruptWith(PopupManager::POPUP_FACEBOOK);
    SocialNetwork::showFBScreen([](const SocialResponse*) {});
    // Closed before a single frame has run, so the page is still on its way when it is called off.
    SocialNetwork::closeFBScreen();
    frames(30);
    EXPECT_FALSE(findShown(app.stage(), "100003"));
}

TEST_F(FriendsRoadTest, WhoTurnsAReconnectionDownFindsWhatWasOnTheScreen) {
    startBoard();
    press("level_1");
    ASSERT_TRUE(waitFor("popup_interstitial"));
    // The popup of the level is covered by this one. After the refusal it must come back and still
    // work, which the press on "play" shows.
    popups().interruptWith(PopupManager::POPUP_SERVER_DISCONNECT);
    ASSERT_TRUE(waitFor("popup_server_disconnect"));
    press("ui_popup_reconnect_button");
    ASSERT_TRUE(waitFor("popup_pre_facebook"));
    press("ui_pre_facebook_button_red");
    EXPECT_TRUE(waitFor("popup_interstitial"));
    press("play");
    EXPECT_TRUE(waitFor("level_ready"));
}

// Nothing in a level needs the line, and the way back to it would end the level.
TEST_F(FriendsRoadTest, ALostLineIsToldInTheMenusToWhoStillPlaysAlone) {
    ASSERT_NO_FATAL_FAILURE(startWithFriends());
    // In the first round the line stays lost, and the popup comes in the menu. In the second it is
    // back before the player leaves, and nothing is told.
    for (const bool isBackByThen : {false, true}) {
        // The second round begins on the screen where the first has ended, so it needs no way
        // there.
        if (!isBackByThen) press("ui_main_menu_build_button");
        ASSERT_TRUE(waitFor("playerEditorLevelScreen"));
        press("builder_slot_2");
        ASSERT_TRUE(waitFor("playerEditorUI"));
        frames(60);
        // The welcome comes only to some, and would hide whether the lost line shows a popup of
        // its own.
        if (popups().isPopupShown()) press("editor_welcome_ok");
        Login::getInstance().onConnectionLost();
        frames(60);
        EXPECT_FALSE(popups().isPopupShown());
        pressBack();
        ASSERT_TRUE(waitFor("leave_confirm"));
        // Signs in again while the question about leaving is up. The frames below let the answer
        // arrive before the level is left.
        if (isBackByThen)
            Login::getInstance().signInToServer("100003", SocialNetwork::socialClient()->signedRequest());
        frames(60);
        press("leave_confirm");
        ASSERT_TRUE(waitFor("playerEditorLevelScreen"));
        frames(60);
        ASSERT_EQ(popups().isShowing(PopupManager::POPUP_SERVER_DISCONNECT), !isBackByThen);
        // The popup must go, or the slot of the next round lies under it.
        if (!isBackByThen) press("ui_server_button_close");
    }
}

// He would look at the busy sign until the server counts as silent, or press a button that does nothing.
TEST_F(FriendsRoadTest, WhoWantsSomethingOfFriendsWithoutTheLineIsAskedToSignIn) {
    // Declines each time, so the player stays without the line and the next button can be tried as
    // well.
    const auto expectToBeAsked = [this] {
        ASSERT_TRUE(waitFor("ui_pre_facebook_button_red"));
        press("ui_pre_facebook_button_red");
    };
    // Losing the line shows its own popup first. After its offer is declined, the screen from
    // before is up again with its buttons.
    const auto loseTheLineAndPlayOn = [&] {
        Login::getInstance().onConnectionLost();
        ASSERT_TRUE(waitFor("ui_popup_reconnect_button"));
        press("ui_popup_reconnect_button");
        expectToBeAsked();
    };
    ASSERT_NO_FATAL_FAILURE(startWithFriends());
    screens().switchWindow(MenuScreenManager::SCREEN_CHALLENGE);
    ASSERT_TRUE(waitFor("acceptButton"));
    ASSERT_NO_FATAL_FAILURE(loseTheLineAndPlayOn());
    press("acceptButton");
    ASSERT_NO_FATAL_FAILURE(expectToBeAsked());

    // Starts anew with the line, as the friend's page has to be loaded before it is lost.
    ASSERT_NO_FATAL_FAILURE(startWithFriends());
    press("ui_main_menu_mylevels_button");
    ASSERT_TRUE(waitFor("leader_board_friend"));
    press("leader_board_friend");
    ASSERT_TRUE(waitFor("send_gift"));
    ASSERT_NO_FATAL_FAILURE(loseTheLineAndPlayOn());
    app.pointers().press({172, 290});  // the first level that the friend has built
    app.pointers().release({172, 290});
    ASSERT_NO_FATAL_FAILURE(expectToBeAsked());
    popups().showPopup(PopupManager::POPUP_SENDGIFT_FRIEND, {Value::List{"SelectAll"}});
    ASSERT_TRUE(waitFor("ui_popup_button_accept"));
    press("ui_popup_button_accept");
    ASSERT_NO_FATAL_FAILURE(expectToBeAsked());
}

TEST_F(FriendsRoadTest, ALevelThatComesLateDoesntBeginBehindTheLoginPage) {
    ASSERT_NO_FATAL_FAILURE(startWithFriends());
    screens().switchWindow(MenuScreenManager::SCREEN_CHALLENGE);
    ASSERT_TRUE(waitFor("acceptButton"));
    // Passes every request on to the usual network, but holds back the answer with the friend's
    // level. So the level has been asked for when the line goes, and comes when the login page is
    // already up.
    Http::setServer([this](const Http::Request& request) {
        const auto reply = network.answer(request);
        const bool isLevel = request.body.find("GetFriendsLevelCmd") != request.body.npos;
        return Http::Reply({.bytes = reply.answer.body, .status = reply.answer.status}, isLevel ? 5'000 : 0);
    });
    press("acceptButton");
    Login::getInstance().onConnectionLost();
    ASSERT_NO_FATAL_FAILURE(goToLoginPage("ui_popup_reconnect_button"));
    frames(600);
    // A level that began after all would have left the menu and taken the place of the login page.
    EXPECT_TRUE(GombleEngine::getInstance()->isInNavigationMenu());
    EXPECT_TRUE(popups().isShowing(PopupManager::POPUP_FACEBOOK));
}

TEST_F(FriendsRoadTest, WhoGoesBackAtTheOfferPlaysOnAlone) {
    startBoard();
    // Makes the offer as after a lost login. Going back there counts as declining, and must still
    // end the initial loading, or the player would be stuck.
    GombleEngine::getInstance()->onFacebookReconnection();
    ASSERT_TRUE(waitFor("ui_pre_facebook_button_green"));
    pressBack();
    ASSERT_TRUE(waitFor("chapterMenuScreen"));
    EXPECT_TRUE(GombleEngine::getInstance()->isInitialLoadingCompleted());
}

TEST_F(FriendsRoadTest, WhoReconnectsInALevelLeavesIt) {
    reconnectInLevel();
    press("100003");
    ASSERT_TRUE(waitFor("btn_progressionloss_continue")) << Log::lastError();
    // The level is gone as soon as the question about the two progresses is up, before the player
    // has answered it.
    EXPECT_FALSE(GombleEngine::getInstance()->EngineWorld()->b2dWorld());
}

// He has looked up his password, perhaps.
TEST_F(FriendsRoadTest, WhoComesBackToTheLoginPageAndClosesItCanGoOnWithTheLevel) {
    reconnectInLevel();
    // The player leaves the app and returns. The page must still be there to be closed, and the
    // level behind it waits in its pause.
    app.dispatchEvent(Event::DEACTIVATE);
    app.dispatchEvent(Event::ACTIVATE);
    press("ui_facebook_popup_button_close");
    ASSERT_TRUE(waitFor("pause_resume"));
    press("pause_resume");
    // The button alone isn't enough, the world has to run again.
    EXPECT_FALSE(GombleEngine::getInstance()->EngineWorld()->isPaused());
}

// It may have forgotten the login, and refuses to end it.
TEST_F(FriendsRoadTest, WhomTheSocialNetworkDoesntKnowAnyMoreCanSignInAnew) {
    ASSERT_NO_FATAL_FAILURE(startWithFriends());
    network.install("/logout");
    GombleEngine::getInstance()->onFacebookReconnection();
    ASSERT_TRUE(waitFor("ui_pre_facebook_button_green"));
    press("ui_pre_facebook_button_green");
    EXPECT_TRUE(waitFor("100003"));
}

// Nobody waits for the next look at the network.
TEST_F(FriendsRoadTest, TheSwitchThatIsOffConnectsAsSoonAsTheNetworkIsBack) {
    ASSERT_NO_FATAL_FAILURE(startWithFriends());
    // Every request fails from here on. The test waits until the game has noticed, and only then
    // brings the network back, so the switch is still off when it is pressed.
    Http::setServer([](const Http::Request&) { return Files::Result{.error = "no answer"}; });
    ASSERT_TRUE(WholeGame::waitFor([] { return !SocialNetwork::isConnectedToFacebook(); }));
    network.install();
    popups().showPopup(PopupManager::POPUP_SETTINGS);
    ASSERT_TRUE(waitFor("ui_popup_settings_fb_off"));
    press("ui_popup_settings_facebook");
    EXPECT_TRUE(waitFor("ui_pre_facebook_button_green"));
}

TEST_F(FriendsRoadTest, AChallengeShowsWhoPlaysAgainstWhom) {
    ASSERT_NO_FATAL_FAILURE(startWithFriends());
    screens().switchWindow(MenuScreenManager::SCREEN_CHALLENGE);
    ASSERT_TRUE(waitFor("acceptButton"));
    frames(60);
    const auto* node = as<ChallengeNode>(findShown(app.stage(), "mainBody")->parent());
    ASSERT_TRUE(node);
    EXPECT_EQ(node->numChildren(), 3);  // two portraits behind the holes of the body
    // The whole challenge goes with the press, not only its button.
    press("resignButton");
    EXPECT_FALSE(findShown(app.stage(), "mainBody"));
}

TEST_F(FriendsRoadTest, WhoLooksAtChallengesAfterTheConnectionWentCanGoOn) {
    startAs("ben");
    // The list of challenges can't come any more. The game must not wait for it with its input
    // switched off.
    Login::getInstance().manualDisconnect();
    press("btn_go_challenge");
    ASSERT_TRUE(waitFor("challengeMenuScreen"));
    frames(60);
    EXPECT_TRUE(GombleEngine::getInstance()->inputEnabled());
}

TEST_F(FriendsRoadTest, AFriendsPageListsWhatHeHasBuilt) {
    ASSERT_NO_FATAL_FAILURE(startWithFriends());
    press("ui_main_menu_mylevels_button");
    ASSERT_TRUE(waitFor("profile_button_level"));
    // Only a friend's page has this button, so the tests take it as the sign that such a page has
    // come.
    EXPECT_FALSE(findShown(app.stage(), "send_gift"));
    press("leader_board_friend");
    ASSERT_TRUE(waitFor("send_gift"));
    EXPECT_TRUE(waitFor("profile_button_level"));
    // One step back leads to the chapters, not to the player's own page in between.
    pressBack();
    EXPECT_TRUE(waitFor("chapterMenuScreen"));
}

TEST_F(FriendsRoadTest, ALevelNoLongerAsksForARatingThatHasArrived) {
    ASSERT_NO_FATAL_FAILURE(startWithFriends());
    press("ui_main_menu_mylevels_button");
    ASSERT_TRUE(waitFor("profile_button_level"));
    press("leader_board_friend");
    ASSERT_TRUE(waitFor("send_gift"));
    ASSERT_TRUE(waitFor("unrated_level_heart"));
    for (const CustomLevelData& level : LevelLoader::getInstance().mFriendsLevels)
        LevelLoader::getInstance().setLevelRating(level.ownerID, level.levelID, 4, [] {});
    // Searches only among the friend's levels, and anew at every look, because the ratings arrive
    // one by one.
    EXPECT_TRUE(WholeGame::waitFor(
        [&] { return !findShown(*as<Sprite>(findShown(app.stage(), "userMaps")), "unrated_level_heart"); }));
}

TEST_F(FriendsRoadTest, OnlyTheOwnPageTellsHowFarTheNextLevelIs) {
    ASSERT_NO_FATAL_FAILURE(startWithFriends());
    SavedGame& saved = SavedGame::getInstance();
    // Must come before loadLevels, which works out the level that belongs to 12 hearts.
    saved.setHearts(12);
    engine().EngineLevelManager()->loadLevels();
    press("ui_main_menu_mylevels_button");
    ASSERT_TRUE(waitFor("progressbar_heart_level"));
    EXPECT_TRUE(findShown(app.stage(), "progressbar_pepper_level"));
    const auto* gauge = as<UIObject>(findShown(app.stage(), "progressbar_heart_level"));
    EXPECT_EQ(gauge->findTextObject("level_number")->getText(), "2");  // from 5 to 15 hearts
    // The gauge counts within the level: 12 - 5 = 7 of 15 - 5 = 10. Beyond its ends it stops at
    // full or empty, as 20 and 3 show.
    for (const auto& [hearts, amount] : {std::pair{12, "7/10"}, {20, "10/10"}, {3, "0/10"}}) {
        saved.setHearts(hearts);
        GombleEngine::sMenuHud->update();
        EXPECT_EQ(gauge->findTextObject("level_amount")->getText(), amount);
    }
    press("leader_board_friend");
    ASSERT_TRUE(waitFor("send_gift"));
    // The gauge belongs to the player's own hearts and would say nothing true about the friend.
    EXPECT_FALSE(findShown(app.stage(), "progressbar_heart_level"));
}

TEST_F(FriendsRoadTest, ANewAuthorsFirstLevelIsWonSavedAndOpenedAgain) {
    ASSERT_NO_FATAL_FAILURE(startWithFriends());
    // Makes the player a newcomer, whatever the progress of Ben says.
    SavedGame::getInstance().setBuilderTutorialPlayed(false);
    press("ui_main_menu_build_button");
    ASSERT_TRUE(waitFor("builder_slot_1"));
    press("builder_slot_1");
    SelfPlayer author(playScript("", true), folder.path, playedLevel());
    // The condition also does the work: each look lets the author take the next step, until the
    // script is over or the wait runs out.
    ASSERT_TRUE(WholeGame::waitFor([&] {
        author.update();
        return author.isOver();
    }));
    // Being over isn't enough, as a script may also end in failure.
    EXPECT_TRUE(author.hasSucceeded()) << Log::lastError();
}

}  // namespace
