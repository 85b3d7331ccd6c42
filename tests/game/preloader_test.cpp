/*
 * Starts the game up to its first popup and checks what the player meets on the way: the tune, the
 * language and the splash. Settings are tested by starting twice within one test. end() takes the
 * first game down, but the saves folder and the singletons stay, so the second start finds what
 * the first has left.
 */
#include "engine/loc_manager.h"
#include "game/played_game.h"
#include "platform/audio.h"
#include "player/saved_game.h"
#include "server/data_layer.h"
#include "sound/sound_manager.h"

namespace {

struct PreloaderTest : PlayedGame {};

// The tune that begins behind the splash doesn't start again when the menus open.
TEST_F(PreloaderTest, IsHeardFromTheFirstSecondOnUnlessThePlayerWantsSilence) {
    for (const bool isMuted : {false, true}) {
        SCOPED_TRACE(isMuted);
        preloader = make<GomblePreloader>();
        ASSERT_TRUE(WholeGame::waitFor([] { return !SoundChannel::all().empty(); }));
        EXPECT_EQ(SoundChannel::all().front()->volume() == 0, isMuted);
        ASSERT_TRUE(waitFor("popup_pre_facebook"));
        frames(100);
        // A second channel would mean that the tune had been started once more.
        ASSERT_EQ(SoundChannel::all().size(), 1u);
        const Ref<SoundChannel> tune = SoundChannel::all().front();
        EXPECT_EQ(tune->volume() == 0, isMuted);
        press("ui_pre_facebook_button_red");
        ASSERT_TRUE(waitFor("chapterMenuScreen"));
        EXPECT_TRUE(isMuted || tune->isPlaying());

        // Prepares the next round: sound and music are switched off here, and the game that starts
        // then has to be silent from the beginning.
        popups().callAction("actionToggleSound", {});
        popups().callAction("actionToggleMusic", {});
        end();
    }
}

TEST_F(PreloaderTest, TheFirstPopupSpeaksTheLanguageThatThePlayerHasChosen) {
    start();
    SavedGame::getInstance().setLanguageSettings("italian");
    DataLayer::getInstance().save();
    end();
    // LocManager outlives end(), so it has to forget its language for the saved one to count.
    LocManager::getInstance().forget();
    preloader = make<GomblePreloader>();
    ASSERT_TRUE(waitFor("popup_pre_facebook"));
    EXPECT_EQ(LocManager::getInstance().currentLanguage(), "italian");
}

// A game with a stage of a chosen size, made by hand inside a plain test. TestBody() is empty
// because testing::Test demands one.
struct SplashOn : WholeGame {
    SplashOn(int width, int height) : WholeGame({.stageWidth = width, .stageHeight = height}) {
        preloader = make<GomblePreloader>();
    }
    void TestBody() override {}
};

TEST(Splash, FillsEveryScreen) {
    for (const auto& [width, height] :
         {std::pair{1024, 768}, {800, 640}, {960, 540}, {1366, 768}, {640, 480}}) {
        SCOPED_TRACE(width);
        SplashOn screen(width, height);
        const Rect splash = screen.app.stage().getChildAt(0)->boundsIn(nullptr);
        // The splash may hang over the edges but leave no gap: on 1366 by 768 it has to reach from
        // 0 or less to at least 1366 across and 768 down.
        EXPECT_LE(splash.x, 0);
        EXPECT_LE(splash.y, 0);
        EXPECT_GE(splash.right(), width);
        EXPECT_GE(splash.bottom(), height);
    }
}

}  // namespace
