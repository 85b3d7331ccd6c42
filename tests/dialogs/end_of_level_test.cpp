/*
 * Ends a level with a chosen number of peppers and checks the popups that follow. The fixture sets
 * up the third level with its world, session and scores; win() then fills the ScoreManager,
 * reports the landing to the session and returns the total, and a test shows the popup of the win
 * and reads its texts and pictures. The points are counted up over time, so the tests let time
 * pass before they look at the final state. The last test goes on to the next level's popup and
 * the energy it costs.
 */
#include "dialogs/interstitial_popup.h"
#include "dialogs/shops_on_stage.h"
#include "level/score_manager.h"
#include "level/world.h"
#include "play/play_session.h"
#include "story/mission_manager.h"

namespace {

// The third level, played and won with so many peppers.
struct EndOfLevel : ShopsOnStage {
    EndOfLevel() {
        engine->install(scores);
        engine->install(make<MissionManager>(packaged("data/mission.xml")));
        engine->install(
            make<PlayedLevel>(PlayedLevel::Kind::Story, engine->EngineMissionManager()->settingsOf(1, 1, 3)));
        engine->install(make<World>());
        // The session is built on the engine's world, so the world has to be installed before it.
        engine->install(make<PlaySession>(*engine->EngineWorld()));
        scores->loadScoreData(packaged("data/scoreData.xml"));
        popups->loadPopupBundle(PopupManager::BUNDLE_ENDGAME);
        pass(300);
    }
    // Takes the stored best score back to 0, so that no record reaches the tests that follow.
    ~EndOfLevel() override { storeBest(0); }

    void storeBest(int score) { progress.getLevelScore(1, 3)->score = score; }
    int win(int peppers) {
        // A test may win several times; without this the points of the win before would still be
        // there.
        scores->clearScore();
        scores->setNumTriesLeft(ScoreManager::NUMBER_TRIES_PER_ENERGY - 2);
        scores->setNumPeppersCaught(peppers);
        engine->EngineSession()->onLanded();
        // Read after the landing was reported, so that the total is that of the finished level.
        return scores->totalScore();
    }
    std::string textOf(const Popup& popup, const std::string& name) {
        return popup.findTextObject(name)->getText();
    }

    const Ref<ScoreManager> scores = make<ScoreManager>();
};

TEST_F(EndOfLevel, IsARecordOnlyWhenItBeatsAnEarlierWin) {
    // This first win only supplies the total around which the best scores below are chosen.
    const int total = win(2);
    // A best of 0 stands for no earlier win and earns no stamp; one point less than the total
    // does, while an equal score is no record.
    for (const auto& [best, isRecord] :
         {std::pair{0, false}, {total - 1, true}, {total, false}, {total + 1, false}}) {
        SCOPED_TRACE(best);
        // Has to come before the win, which is judged against it.
        storeBest(best);
        win(2);
        const Popup& popup = show(PopupManager::POPUP_LEVEL_WIN);
        EXPECT_EQ(textOf(popup, "txt_win_best_score_amount"), std::to_string(best));
        // Until the points are counted the old best is shown; afterwards it is the higher of the
        // two, also on a first win without a stamp.
        pass(4000);
        EXPECT_EQ(popup.findImageObject("ui_popup_stamp")->visible(), isRecord);
        EXPECT_EQ(textOf(popup, "txt_win_best_score_amount"), std::to_string(std::max(best, total)));
        popups->hidePopup();
    }
}

TEST_F(EndOfLevel, ShowsWhatWasCaughtAndWhoIsProud) {
    // All five peppers bring the proud picture; with 4 it is already the other one.
    for (const auto& [peppers, picture] :
         {std::pair{5, "ui_lvl_complete_dad_Win"}, {4, "ui_lvl_complete_dad_lose"}}) {
        win(peppers);
        const Popup& popup = show(PopupManager::POPUP_LEVEL_WIN);
        int shown = 0;
        for (const auto& image : popup.imageArray()) {
            if (image->name() == "ui_popup_pepper_full") shown += image->visible();
            if (!image->name().starts_with("ui_lvl_complete_")) continue;
            // Every other picture of this group has to be hidden, or two would lie on top of each
            // other.
            EXPECT_EQ(image->visible(), image->name() == picture) << image->name();
        }
        EXPECT_EQ(shown, peppers);
        pass(4000);
        EXPECT_TRUE(popup.findTextObject("txt_win_level_bonus_title_1")->visible());
        popups->hidePopup();
    }
}

// Nobody has to wait for it.
TEST_F(EndOfLevel, CountsThePointsUntilThePlayerPressesOrGoesOn) {
    const int total = win(3);
    const auto shownTotal = [&](const Popup& popup) {
        return std::stoi(textOf(popup, "txt_win_level_total_amount"));
    };
    for (const bool presses : {true, false}) {
        SCOPED_TRACE(presses);
        const Popup& popup = show(PopupManager::POPUP_LEVEL_WIN);
        int last = shownTotal(popup);
        EXPECT_EQ(last, 0);
        for (int i = 0; i < 10; ++i) {
            pass(100);
            EXPECT_GE(shownTotal(popup), last);
            last = shownTotal(popup);
        }
        // After ten steps of 100 the count must be under way but not finished, or the press below
        // would have nothing to cut short.
        EXPECT_GT(last, 0);
        EXPECT_LT(last, total);
        presses ? tap({5, 5}) : popups->hidePopup();
        // Both ways have to jump to the full total; the popup is still read here after it was
        // hidden.
        EXPECT_EQ(shownTotal(popup), total);
        EXPECT_TRUE(popup.findTextObject("txt_win_level_bonus_title_1")->visible());
        popups->hidePopup();
    }
}

TEST_F(EndOfLevel, LeadsOnForOneEnergyOrToTheShop) {
    // Enough for one round: the first play takes it from 1 to 0, the second finds 0, takes nothing
    // and leads to the shop.
    progress.setEnergy(1);
    for (const bool canPlay : {true, false}) {
        showInterstitialPopup(Interstitial::Play, engine->EnginePlayedLevel());
        popups->update();
        ASSERT_TRUE(popups->isShowing(PopupManager::POPUP_INTERSTITIAL));
        press(getInterStilialPopup()->findButton("play"));
        EXPECT_EQ(progress.getEnergy(), 0);
        EXPECT_EQ(popups->isShowing(PopupManager::POPUP_ADD_ENERGY), !canPlay);
        EXPECT_EQ(popups->mCurrentPopup == getInterStilialPopup(), !canPlay) << "it waits below the shop";
        // Holds on both ways, since a press that left the input switched off would lock the player
        // out.
        EXPECT_TRUE(engine->inputEnabled());
    }
}

}  // namespace
