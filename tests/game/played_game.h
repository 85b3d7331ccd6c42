#pragma once

#include "game/whole_game.h"
#include "platform/pointer.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen_manager.h"
#include "screens/story_screen.h"
#include "ui/shown_objects.h"
#include "workshop/self_play.h"

// The whole game, with somebody who walks through its menus.
struct PlayedGame : WholeGame {
    using WholeGame::WholeGame;

    // To the chapter menu, alone.
    void start() {
        preloader = make<GomblePreloader>();
        ASSERT_TRUE(waitFor("popup_pre_facebook")) << Log::lastError();
        press("ui_pre_facebook_button_red");
        ASSERT_TRUE(waitFor("chapterMenuScreen")) << Log::lastError();
    }
    void startBoard() {
        start();
        enterBoard();
    }
    // From the chapter menu to the first board of the story.
    void enterBoard() {
        press("act_1_1");
        ASSERT_TRUE(waitFor("story_1_1"));
        screens().storyScreen()->skipAllPages();
        ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    }
    void startLevel(int number) {
        press("level_" + std::to_string(number));
        ASSERT_TRUE(waitFor("popup_interstitial"));
        press("play");
        ASSERT_TRUE(waitFor("level_ready"));
        frames(10);
    }
    // Until a screen or popup takes presses, or a picture is in sight.
    bool waitFor(const std::string& name) {
        return WholeGame::waitFor([&] { return playedLevel().holds(name); });
    }
    void press(const std::string& button) {
        tap(button);
        frames(30);  // until it has acted
    }
    void tap(const std::string& button) {
        const std::optional<Point> place = centreOf(findShown(app.stage(), button));
        ASSERT_TRUE(place) << button;
        app.pointers().press(*place);
        app.pointers().release(*place);
    }
    void pressBack() {
        KeyEvent key(KeyEvent::BACK);
        app.stage().dispatchEvent(key);
        frames(30);
    }
    static MenuScreenManager& screens() { return *GombleEngine::getInstance()->EngineMenuScreenManager(); }
    static PopupManager& popups() { return *GombleEngine::getInstance()->EnginePopupManager(); }
};
