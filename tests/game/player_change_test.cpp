/*
 * Changes the player within a running game and checks that nothing of the last one is left, or
 * that the same one finds everything again. What can be seen is written down as text by walking
 * the display tree, and two such texts are compared. lookAround() adds the news, the board and the
 * first level to it, whatHeHas() the saved progress. Both also end with CURRENT_CHARACTER, which
 * is static and so outlives a change of player. The game isn't torn down in between, because that
 * would hide what it forgets to reset.
 */
#include "game/friends_game.h"
#include "play/tutorial_manager.h"
#include "player/progress_document.h"
#include "player/saved_game.h"
#include "screens/ticker_manager.h"
#include "ui/ui_object_sub_type_text.h"

#include <set>

namespace {

// The names and texts of all that can be seen, from the lowest to the topmost.
std::string whatIsShown(Sprite& parent) {
    std::string shown;
    for (int i = 0; i < parent.numChildren(); ++i) {
        DisplayObject* child = parent.getChildAt(i);
        // Leaving a child out leaves out all that is inside it, too.
        if (!child->visible() || child->name() == "news") continue;  // these take turns
        if (!child->name().empty()) shown += child->name() + "\n";
        if (const auto* text = as<TextField>(child)) shown += "  \"" + text->text() + "\"\n";
        if (const auto* text = as<UIObjectSubType_Text>(child)) shown += "  \"" + text->getText() + "\"\n";
        // Containers without a name add no line of their own, but their contents still count.
        if (auto* sprite = as<Sprite>(child)) shown += whatIsShown(*sprite);
    }
    return shown;
}

struct PlayerChangeTest : FriendsGame {
    // From the chapter menu over the board into the first level.
    std::string lookAround() {
        std::string seen = "the news\n";
        std::set<std::string> news;
        // The news take turns, so many are drawn and put in a set: neither their order nor how
        // often each came up makes a difference to the text.
        for (int i = 0; i < 50; ++i) news.insert(TickerManager::getInstance().getNextTickerString());
        for (const std::string& line : news) seen += line + "\n";
        frames(300);  // until the scores of friends are there
        seen += "the menu\n" + whatIsShown(app.stage());
        enterBoard();
        frames(60);
        seen += "the board\n" + whatIsShown(app.stage());
        startLevel(1);
        seen += "the level\n" + whatIsShown(app.stage());
        // The player is left inside the level, so whoever calls this again must first get back to
        // the chapter menu.
        return seen + GombleEngine::CURRENT_CHARACTER;
    }
    // In the chapter menu.
    std::string whatHeHas() {
        frames(300);
        const Xml progress = Xml::create(ProgressDocument::ROOT);
        ProgressDocument::write(SavedGame::getInstance().progress(), progress);
        Xml player = progress.child("playerData");
        // Removing from player also changes progress, of which it is a part, and so the text
        // below. The time of the last play would differ between any two moments.
        player.remove(player.child("lastTimePlayed"));
        player.remove(player.child("dailyRewardData"));  // stamped by the server, a little late
        return whatIsShown(app.stage()) + progress.toText() + GombleEngine::CURRENT_CHARACTER;
    }
    // Where Ana comes who has never played before: no presents are there yet.
    void toFirstMenu() {
        ASSERT_TRUE(waitFor("chapterMenuScreen")) << Log::lastError();
        passOffer();
    }
};

TEST_F(PlayerChangeTest, WhoSignsInFindsNothingOfTheLastPlayer) {
    // A copy of Ana's record from before she has played. It is put back on the server later, so
    // that her second sign-in starts from the same point as her first.
    const auto ana = network.state["players"]["100001"];
    open("ana");
    press("ui_pre_facebook_button_green");
    toFirstMenu();
    const std::string atFirst = lookAround();

    startAs("greta");  // she has come far
    toChapterMenu();
    // From here to the change of character, Greta leaves behind what Ana must not find: a line in
    // the news, a tutorial under way, an open board and another character.
    TickerManager::getInstance().sendHeartsGainedTicker(77);
    GombleEngine::getInstance()->EngineTutorialManager()->startChapterTutorial(
        TutorialManager::CHAPTER_TUTORIAL_FEATURED);
    press("act_1_2");
    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    GombleEngine::CURRENT_CHARACTER = GombleEngine::CHARACTER_NAME_MOM;

    network.state["players"]["100001"] = ana;
    GombleEngine::getInstance()->onFacebookReconnection();
    ASSERT_TRUE(waitFor("ui_pre_facebook_button_green"));
    press("ui_pre_facebook_button_green");
    ASSERT_TRUE(waitFor("100001"));
    press("100001");
    // Comes because the game still holds Greta's progress when Ana signs in; going on gives it up.
    ASSERT_TRUE(waitFor("btn_progressionloss_continue"));
    press("btn_progressionloss_continue");
    toFirstMenu();
    EXPECT_EQ(lookAround(), atFirst);
}

TEST_F(PlayerChangeTest, WhoSignsInReadsNothingThatWaitedForTheLastPlayer) {
    startAs("greta");
    toChapterMenu();
    GombleEngine::getInstance()->onFacebookReconnection();
    ASSERT_TRUE(waitFor("ui_pre_facebook_button_green"));
    // Asked for while the sign-in popup is open, so it has to wait its turn.
    popups().showPopup(PopupManager::POPUP_ADD_DEDAZIR, {}, true);
    press("ui_pre_facebook_button_green");
    ASSERT_TRUE(waitFor("100001"));
    tap("100001");
    bool isRead = false;
    EXPECT_TRUE(WholeGame::waitFor([&] {
        // Checked before every frame and remembered, as the popup might come and go before the
        // question appears. For the same reason the tap above isn't a press(), which would let 30
        // frames go by unwatched.
        isRead |= popups().isShowing(PopupManager::POPUP_ADD_DEDAZIR);
        return popups().isShowing(PopupManager::POPUP_PROGRESSION_LOSS);
    }));
    EXPECT_FALSE(isRead);
}

TEST_F(PlayerChangeTest, WhoSignsInAgainFindsAllThatHeHad) {
    startAs("greta");
    toChapterMenu();
    GombleEngine::CURRENT_CHARACTER = GombleEngine::CHARACTER_NAME_MOM;
    GombleEngine::getInstance()->EngineTutorialManager()->startChapterTutorial(
        TutorialManager::CHAPTER_TUTORIAL_FEATURED);
    press("act_1_2");  // from where he comes back to the arrow
    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    pressBack();
    const std::string before = whatHeHas();

    press("ui_main_menu_settings_button");
    // The same player as before, 100034 being Greta, so this time everything has to be there
    // again.
    reconnectAs("100034");
    ASSERT_TRUE(waitFor("popup_gifting"));
    toChapterMenu();
    EXPECT_FALSE(popups().isPopupShown());
    EXPECT_EQ(whatHeHas(), before);
}

}  // namespace
