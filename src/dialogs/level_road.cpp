// The buttons that lead from a level on, back or again, and out of the game.

#include "dialogs/popup_tools.h"
#include "economy/heart_system.h"
#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "level/world.h"
#include "platform/app.h"
#include "player/saved_game.h"
#include "popups/popup_group.h"
#include "screens/map_manager.h"
#include "screens/menu_screen_manager.h"
#include "screens/profile_menu_screen.h"
#include "server/data_layer.h"
#include "server/level_loader.h"
#include "social/social_network.h"
#include "sound/sound_manager.h"
#include "story/mission_manager.h"

namespace {

using namespace PopupTools;

void leaveLevelTo(int screen) {
    closeLevel();
    goTo(screen);
}

void leaveToBoard() {
    SoundManager::getInstance().stopBgMusic();
    popups().hidePopup();
    leaveLevelTo(MenuScreenManager::SCREEN_METAGAME);
}

// Levels of other players are rated once, and not by their own builder or by a guest.
void rateOrLeaveTo(int screen, bool isRatable) {
    const User* player = SocialNetwork::currentPlayer();
    const std::string& owner = engine().EngineMissionManager()->currentOwner;
    if (!player || player->id == owner || !isRatable) return leaveLevelTo(screen);
    popups().hidePopup();
    popups().showPopup(PopupIds::POPUP_LEVEL_RATE);
}

// A friend's level that was played to its end earns a heart, once a day for each friend.
void addHeartFromVisit() {
    auto* profile = screens() ? as<ProfileMenuScreen>(screens()->currentMenuScreen()) : nullptr;
    const User* player = SocialNetwork::currentPlayer();
    if (!profile || !player || profile->mUserID.empty() || profile->mUserID == player->id) return;
    SavedGame& progress = SavedGame::getInstance();
    std::map<std::string, double> visits = progress.getLastFriendVisit();
    const double now = GameClock::serverNow();
    const auto last = visits.find(profile->mUserID);
    if (last != visits.end() && now <= last->second + GombleEngine::ONE_DAY) return;
    if (progress.getNumberDailyHearts() >= HeartSystem::MAXIMUM_DAILY_VISIT_HEARTS) return;

    GombleEngine::sHeartSystem->addHearts(HeartSystem::HEART_AMOUNT_PER_VISIT);
    visits[profile->mUserID] = now;
    progress.setLastFriendVisit(std::move(visits));
    progress.setNumberDailyHearts(progress.getNumberDailyHearts() + 1);
    DataLayer::getInstance().save();
    profile->showHeartReward = true;
}

void actionContinue(const ActionArgs& args) {
    const std::string state = engine().currentState();
    const MapManager* maps = engine().EngineMapManager();
    const int level = maps ? int(maps->mapID) : 0;
    const std::string owner = engine().EngineMissionManager()->currentOwner;

    if (state == GombleEngine::STATE_STORY_LEVEL || state == GombleEngine::STATE_BONUS_LEVEL)
        return leaveToBoard();
    if (state == GombleEngine::STATE_FRIEND_LEVEL) {
        addHeartFromVisit();
        return rateOrLeaveTo(MenuScreenManager::SCREEN_PROFILEMENU,
                             LevelLoader::getInstance().isFriendLevelRatable(owner, level));
    }
    if (state == GombleEngine::STATE_TOPWEEKLY_LEVEL) {
        return rateOrLeaveTo(MenuScreenManager::SCREEN_TOPWEEKLY,
                             LevelLoader::getInstance().isTopWeeklyLevelRatable(owner, level));
    }
    if (state == GombleEngine::STATE_FEATURED_LEVEL) return leaveLevelTo(MenuScreenManager::SCREEN_FEATURED);
    if (state == GombleEngine::STATE_CHALLENGE_LEVEL) {
        popups().hidePopup();
        popups().showPopup(PopupIds::POPUP_WIN_CHALLENGE, args);
    }
}

// Only a level of the story costs energy again.
void actionReplayLevel() {
    popups().hidePopup();
    for (const char* state : {GombleEngine::STATE_FRIEND_LEVEL, GombleEngine::STATE_FEATURED_LEVEL,
                              GombleEngine::STATE_TOPWEEKLY_LEVEL}) {
        if (engine().currentState() == state) return engine().EngineWorld()->loadWorld();
    }
    popups().showInterstitialPopup(PopupManager::Interstitial::Retry);
}

void actionResumeGameplay() {
    engine().resumeApp();
}

void actionClosePopup() {
    popups().hidePopup();
    refreshHud();
}

void actionReturnToChapterScreen() {
    goTo(MenuScreenManager::SCREEN_CHAPTER);
}

void actionReturnToChapterScreenAndClosePopup() {
    popups().hidePopup();
    actionReturnToChapterScreen();
}

void actionReturnToPreviousScreen() {
    goToPreviousScreen();
}

// The shade beside a popup's content, and an offer at the gate that is there no more.
void onlyClose() {}

void actionExitApplication() {
    App::get().exit();
}

}  // namespace

PopupGroup levelRoad() {
    return {
        .kinds = {},
        .setUps = {},
        .actions =
            {
                PopupGroup::action<actionContinue>("actionContinue"),
                PopupGroup::action<actionReplayLevel>("actionReplayLevel"),
                PopupGroup::action<actionResumeGameplay>("actionResumeGameplay"),
                PopupGroup::action<actionClosePopup>("actionClosePopup"),
                PopupGroup::action<actionReturnToChapterScreen>("actionReturnToChapterScreen"),
                PopupGroup::action<actionReturnToChapterScreenAndClosePopup>(
                    "actionReturnToChapterScreenAndClosePopup"),
                PopupGroup::action<actionReturnToPreviousScreen>("actionReturnToPreviousScreen"),
                PopupGroup::action<onlyClose>("actionBackdropPressed"),
                PopupGroup::action<onlyClose>("actionBuyPeppersEndGate"),
                PopupGroup::action<actionExitApplication>("actionExitApplication"),
            },
    };
}
