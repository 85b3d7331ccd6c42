/*
 * Plays one long exchange between two friends, with Ben and Greta signing in by turns to the same
 * game. What one does reaches the other through network.state, which stays as it is from one
 * sign-in to the next. Ben sends a gift, builds a level, and asks for help and a challenge; Greta
 * answers all of it; Ben comes back to collect. Each helper is one leg of this and expects the
 * screen on which the one before it ended.
 */
#include "game/friends_game.h"
#include "level/score_manager.h"
#include "level/world.h"
#include "player/saved_game.h"

namespace {

constexpr const char *BEN = "100003", *GRETA = "100034";

// Two who know nobody else. Both are about to play level 14; behind it waits a blocker that friends push.
struct TwoPlayersTest : FriendsGame {
    TwoPlayersTest() {
        auto &players = network.state["players"], &people = network.state["people"];
        // A copy, so it can be trimmed and then handed to both. Greta's record serves as the model
        // for Ben as well, which gives them the same progress.
        auto player = players[GRETA];
        for (const char* list : {"friends", "levels", "rated", "vectors"}) player[list].clear();
        // Without a score, level 14 counts as not yet won.
        player["scores"].erase("14");
        player["variables"]["7"].clear();  // presents
        player["variables"]["2"]["storyNodePosition"]["value"] = 3;
        player["variables"]["2"]["gpopCharacter"] = {{"value", 0}, {"type", 0}};
        // Replaces the whole list, so that nobody else is left on the server. The friends are
        // entered afterwards, as they are the one thing in which the two records differ.
        players = {{BEN, player}, {GRETA, player}};
        players[BEN]["friends"] = {GRETA};
        players[GRETA]["friends"] = {BEN};
        people = {{BEN, people[BEN]}, {GRETA, people[GRETA]}};
    }

    // Whoever is pressed on or waited for must come.
    void press(const std::string& button) {
        // An ASSERT that fails in a helper leaves just that helper. With this check the remaining
        // steps do nothing, and the first failure stays the one that is reported.
        if (HasFatalFailure()) return;
        FriendsGame::press(button);
    }
    void await(const std::string& name) {
        if (HasFatalFailure()) return;
        ASSERT_TRUE(waitFor(name)) << name << ": " << Log::lastError();
    }
    // The only friend is ticked already.
    void askFriend(const char* opener) {
        press(opener);
        press("ui_popup_button_accept");
        press("ui_popup_close");
    }
    void winWith(int peppers) {
        await("level_ready");
        // If the level hasn't come, there may be no world to win in.
        if (HasFatalFailure()) return;
        // The peppers are set first, as the win that follows is counted with them.
        GombleEngine::getInstance()->EngineScoreManager()->setNumPeppersCaught(peppers);
        GombleEngine::getInstance()->EngineWorld()->beginWinTimer();
    }

    void buildLevel() {
        press("ui_main_menu_build_button");
        await("playerEditorLevelScreen");
        press("builder_slot_2");
        await("editor_play_button");
        press("editor_play_button");
        winWith(0);
        await("popup_save_level");
        // Kept so that the second attempt can succeed. /dev/null is no folder, so every write
        // beneath it fails; the popup has to come back and let the player try again.
        const std::string folder = Storage::folder();
        Storage::setFolder("/dev/null/full");  // nothing can be written there
        press("ui_popup_btn_save_level");
        await("popup_save_level");
        EXPECT_TRUE(network.state["posts"].empty()) << "friends hear only of a level that is kept";
        Storage::setFolder(folder);
        press("ui_popup_btn_save_level");
        await("playerEditorLevelScreen");
        EXPECT_FALSE(network.state["posts"].empty());
        pressBack();
        await("chapterMenuScreen");
    }
    void winLevelAndAskForHelp() {
        press("act_1_2");
        await("metaGameMenuScreen");
        press("level_14");
        await("popup_interstitial");
        press("play");
        winWith(0);  // more, and Ben would lead among his friends
        await("popup_level_win");
        askFriend("win_versus_button");
        press("win_continue");
        await("metaGameMenuScreen");
        press("blocker_staff");
        await("popup_metagame_staff_blocker");
        askFriend("ui_popup_button_invite");
    }
    void beatChallenge() {
        press("btn_go_challenge");
        passOffer();
        await("acceptButton");
        press("acceptButton");
        await("popup_interstitial");
        press("play");
        // Five peppers beat the none with which Ben won this level.
        winWith(5);
        await("popup_win_challenge");
        press("challenge_continue");
        await("challengeMenuScreen");
        pressBack();
        await("chapterMenuScreen");
    }
    void playAndRateLevel() {
        press("ui_main_menu_mylevels_button");
        await("profileMenuScreen");
        press("leader_board_friend");
        await("send_gift");
        // Opens the level that Ben has built; rating it is what earns him the hearts he collects
        // later.
        press("profile_button_level");
        winWith(0);
        await("popup_level_win");
        press("win_continue");
        await("popup_level_rate");
        press("rate_button_heart_empty");  // the last one
        press("rate_send");
        await("popup_heart_reward");
    }
};

TEST_F(TwoPlayersTest, GiveHelpChallengeAndPlayWhatTheOtherHasBuilt) {
    startAs("ben");
    askFriend("gifts_send");
    toChapterMenu();
    buildLevel();
    winLevelAndAskForHelp();

    startAs("greta");
    press("btn_get_gift");  // one goes back
    press("btn_accept_staff");
    beatChallenge();
    playAndRateLevel();

    // Ben's second visit depends on all that Greta did: her challenge win, the gift she returned,
    // her rating, and her help with the blocker.
    startAs("ben");
    EXPECT_TRUE(waitFor("btn_go_challenge"));
    press("btn_get_gift");
    press("ui_popup_close");
    passOffer();
    await("popup_hearts_received");
    press("hearts_ok");
    await("chapterMenuScreen");
    press("act_1_2");
    await("metaGameMenuScreen");
    press("blocker_staff");
    await("popup_metagame_staff_blocker");
    press("ui_popup_button_cheer");
    await("metaGameMenuScreen");
    // Level 15 lies behind the blocker, so this holds once her help has counted.
    EXPECT_TRUE(SavedGame::getInstance().isLevelUnlocked(1, 15));
}

}  // namespace
