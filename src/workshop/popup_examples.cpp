#include "workshop/popup_examples.h"

#include "economy/abilities.h"
#include "economy/challenge.h"
#include "economy/gifting_manager.h"
#include "economy/leaderboard.h"
#include "economy/promo_bundle_manager.h"
#include "economy/staff_manager.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "level/score_manager.h"
#include "level/world.h"
#include "platform/files.h"
#include "play/interstitial.h"
#include "play/played_level.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "story/mission_manager.h"
#include "story/unlock_manager.h"

namespace {

// What happens in the game before some popups are asked for, and what they are asked with.
ActionArgs prepareShop(const std::string& popup) {
    LocManager& texts = LocManager::getInstance();
    texts.registerVar("dedazirtitle", texts.getStringByID("DedazirBuyMoreTitle"));
    texts.registerVar("energytitle", texts.getStringByID("EnergyNotEnoughTitle"));
    if (popup == PopupManager::POPUP_ADD_ABILITY) return {ABILITIES[1].name};
    if (popup == PopupManager::POPUP_BUY_THEME) return {2};
    if (popup == PopupManager::POPUP_BUILD_ELEMENTS_UNLOCKED) return {3};
    if (popup == PopupManager::POPUP_HEART_BLOCKER) return {Value(), 25};
    if (popup == PopupManager::POPUP_TRY_BUILD_ELEMENT) {
        return {engine().EngineUnlockManager()->getUnlockableTheme(3), Value(), 3};
    }
    if (popup == PopupManager::POPUP_BUY_PROMO_BUNDLE) {
        PromoBundleManager offers(Xml::parse(Files::readNow("data/promoBundles.xml").bytes));
        offers.loadPromoBundles();
        return {offers.getRandomConsumableBundle().get()};
    }
    return {};
}

void prepareGifts() {
    SavedGame::getInstance().setNumberTimePlayed(2);
    SavedGame::getInstance().setDailyRewardLevel(2);
    for (int i = 0; i < 4; ++i) GiftingManager::getInstance().receiveGift(EXAMPLE_FRIEND, "0", i);
    GiftingManager::getInstance().openGift(1);
    StaffManager::getInstance().createNewStaffRequest(EXAMPLE_FRIEND, "blocker", "0", "1");
}

Ref<Challenge> exampleChallenge() {
    return make<Challenge>(Challenge::Terms{.challengerFacebookID = EXAMPLE_FRIEND,
                                            .scoreToBeat = 1500,
                                            .mapName = "Nacho",
                                            .storyChapterID = 1,
                                            .storyLevelID = 3});
}

// A level that was won with a new record.
void prepareWin() {
    engine().install(make<PlayedLevel>(PlayedLevel::Kind::Story, engine().EngineMissionManager()->settingsOf(
                                                                     MissionManager::TEXMEX_CHAPTER, 1, 3)));
    SavedGame::getInstance().saveGameScore(MissionManager::TEXMEX_CHAPTER, 1, 3, 3, 9000, 1250);
    ScoreManager& scores = *engine().EngineScoreManager();
    scores.clearScore();
    scores.setNumTriesLeft(ScoreManager::NUMBER_TRIES_PER_ENERGY - 1);
    scores.setNumPeppersCaught(4);
    scores.onPerfectBounce();
    scores.computeScore(9000);
}

ActionArgs prepareOther(const std::string& popup) {
    using Ids = PopupManager;
    UnlockManager& unlocks = *engine().EngineUnlockManager();
    if (popup == Ids::POPUP_LEVEL_WIN || popup == Ids::POPUP_INTERSTITIAL) prepareWin();
    if (popup == Ids::POPUP_CHAR_UNLOCK) return {true, unlocks.getUnlockableCharacter("sis")};
    if (popup == Ids::POPUP_CHAR_UNLOCKED) return {unlocks.getUnlockableCharacter("mom")};
    if (popup == Ids::POPUP_ACT_UNLOCKED) return {2, 1};
    if (popup == Ids::POPUP_ACT_UNLOCKED_REWORK) return {1, 1};
    if (popup == Ids::POPUP_HEARTS_RECEIVED) return {12};
    if (popup == Ids::POPUP_VS_CHALLENGE) return {Value(), 3, exampleChallenge().get()};
    if (popup == Ids::POPUP_WIN_CHALLENGE) {
        const auto level = make<PlayedLevel>(PlayedLevel::Kind::Challenge);
        level->challenge = exampleChallenge();
        engine().install(level);
    }
    if (popup == Ids::POPUP_LEADERBOARD_CLIMB)
        return {0, make<PlayerScore>("100001", 12345).get(), 1, 2, EXAMPLE_FRIEND};
    if (popup == Ids::POPUP_OVERWRITE_LEVEL) return {3};
    if (popup == Ids::POPUP_PROGRESSION_LOSS)
        LocManager::getInstance().registerVar("progressionPlayer", "Mercedes");
    return {};
}

}  // namespace

void showExample(const std::string& popup) {
    ActionArgs args = prepareShop(popup);
    if (args.empty()) args = prepareOther(popup);
    if (popup == PopupManager::POPUP_GIFTING) prepareGifts();
    PopupManager& popups = *engine().EnginePopupManager();
    if (popup == PopupManager::POPUP_INTERSTITIAL)
        return showInterstitialPopup(Interstitial::Play, engine().EnginePlayedLevel());
    popups.showPopup(popup, args);
}
