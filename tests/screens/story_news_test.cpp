/*
 * Wins levels directly through Story and reads the popups that follow, to check that news comes
 * once and about the right act, whether the player restarts, hurries on or signs in. win prepares
 * the progress and plays an act's levels; news clicks through the popups and returns them as lines
 * of text. Reading uses the news up, so a second call shows whether something is told again.
 */
#include "game/friends_game.h"
#include "player/saved_game.h"
#include "screens/chapter_menu_screen.h"
#include "screens/meta_game_menu_screen.h"
#include "story/story.h"
#include "story/unlock_manager.h"
#include "ui/ui_object_library.h"

#include <map>

namespace {

struct StoryNewsTest : FriendsGame {
    // Whoever has done everything before an act wins its levels, too.
    void win(int chapter, int act, int levels = 10) {
        // Completes the acts before this one, three to a chapter: for chapter 4, act 3 i runs from
        // 0 to 10, and i = 10 is chapter 4, act 2.
        for (int i = 0; i < (chapter - 1) * 3 + act - 1; ++i) progress.completeAct(i / 3 + 1, i % 3 + 1);
        GombleEngine::getInstance()->EngineUnlockManager()->initializeUnlockable();
        // Levels are numbered through the chapter, ten to an act: act 2 has 11 to 20. With levels
        // = 9 the tenth stays open, so the act isn't finished.
        for (int level = act * 10 - 9; level < act * 10 - 9 + levels; ++level) {
            Story::passBlocker({chapter, act});
            Story::win(chapter, level, {.peppers = 5, .time = 9000, .score = 100});
        }
    }
    // Reads all that comes up, by the buttons that lead on.
    std::string news() {
        const std::map<std::string, const char*> BUTTONS = {
            {"popup_metagame_build_unlocked", "unlock_build_go"},
            {"popup_challenge_unlocked", "unlock_challenge_go"},
            {"popup_metagame_char_unlocked", "char_close"},
            {"popup_tutorial_magnet", "lesson_ok"},
            {"popup_tutorial_break", "lesson_ok"},
            {"popup_metagame_featured_unlocked", "unlock_featured_go"},
            {"popup_metagame_act_unlocked_rework", "act_continue"},
            {"popup_metagame_act_unlocked", "act_continue"}};
        std::string told;
        // Popups come one after another with gaps between them. Only 300 frames in a row without
        // one end the reading, as each popup sets the count back.
        for (int quiet = 0; quiet < 300; ++quiet) {
            frames(1);
            const Popup* popup = popups().getCurrentPopupDisplayed();
            if (!popup) continue;
            quiet = 0;
            frames(20);
            const auto button = BUTTONS.find(popup->name());
            press(button == BUTTONS.end() ? "ui_popup_close" : button->second);
            if (button == BUTTONS.end()) continue;  // an offer comes up now and then
            const UIObjectSubType_Text* gate = popup->findTextObject("txt_gate_filler");
            const UIObjectSubType_Text* peppers = popup->findTextObject("txt_gate_unlocked_pepper_act");
            // A popup with a gate is told by its text, since its name wouldn't say which act it is
            // about. Ten wins of 5 peppers give the 50/50.
            told += (gate ? gate->getText() + " " + peppers->getText() : popup->name()) + "\n";
        }
        return told;
    }
    void restart() {
        end();
        start();
    }

    SavedGame& progress = SavedGame::getInstance();
};

TEST_F(StoryNewsTest, WhatAWinHasOpenedIsToldOnceThoughTheGameWasClosedAtTheLanding) {
    start();
    win(1, 1);
    restart();
    EXPECT_EQ(news(),
              "popup_metagame_build_unlocked\npopup_challenge_unlocked\npopup_metagame_char_unlocked\n"
              "popup_tutorial_magnet\nThe fiesta goes on! 50/50\n");
    restart();
    EXPECT_EQ(news(), "");
}

TEST_F(StoryNewsTest, TheEndOfTheStoryIsToldToo) {
    start();
    win(4, 3);
    restart();
    EXPECT_EQ(news(), "Every plate is empty. What a feast! 50/50\n");
    restart();
    EXPECT_EQ(news(), "");
}

// Its gate is still opening when the player goes back to the menu and on to the next act.
TEST_F(StoryNewsTest, TheNewsOfAGateAreAboutItsOwnActThoughThePlayerIsQuicker) {
    start();
    enterBoard();
    win(1, 1, 9);
    news();
    press("act_1_1");
    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    win(1, 1);
    // Sets off the gate of the finished act on the board. Five frames later nothing has been told
    // yet, and the player is already leaving for act 2.
    screens().metaGameMenuScreen()->onDisplay();  // as after the level
    frames(5);
    EXPECT_FALSE(popups().isPopupShown());
    pressBack();
    press("act_1_2");
    EXPECT_EQ(news(), "The fiesta goes on! 50/50\n");
}

// Whoever signs in later has heard of it. Only the arrow towards the friends' levels has waited for that.
TEST_F(StoryNewsTest, NobodyHearsThemAgainAfterASignIn) {
    const auto isArrowShown = [&] {
        return findShown(app.stage(), UIObjectLibrary::IMG_TUTORIAL_ARROW_CHAPTER_FEATURED) != nullptr;
    };
    open("ana");
    press("ui_pre_facebook_button_red");
    ASSERT_TRUE(waitFor("chapterMenuScreen"));
    win(1, 1);
    win(1, 2);
    EXPECT_NE(news(), "");
    EXPECT_FALSE(isArrowShown());
    for (int again = 0; again < 2; ++again) {
        // The sign-in replaces the chapter menu. The wait below first asks that the old one is
        // gone, or it could be content with the screen from before.
        const Weak<ChapterMenuScreen> old = screens().chapterMenuScreen();
        GombleEngine::getInstance()->onFacebookReconnection();
        ASSERT_TRUE(waitFor("ui_pre_facebook_button_green"));
        press("ui_pre_facebook_button_green");
        ASSERT_TRUE(waitFor("100001"));
        press("100001");
        ASSERT_TRUE(WholeGame::waitFor([&] { return !old && screens().chapterMenuScreen()->isShown(); }));
        EXPECT_TRUE(Login::getInstance().isConnected());
        EXPECT_EQ(news(), "");
        EXPECT_TRUE(isArrowShown());
    }
}

}  // namespace
