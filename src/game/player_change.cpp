#include "game/player_change.h"

#include "dialogs/friend_selector_popup.h"
#include "economy/energy_system.h"
#include "economy/gifting_manager.h"
#include "economy/leaderboard.h"
#include "economy/staff_manager.h"
#include "engine/gomble_engine.h"
#include "level/launch_gesture.h"
#include "level/score_manager.h"
#include "play/challenge_manager.h"
#include "play/map_manager.h"
#include "play/tutorial_manager.h"
#include "popups/popup_manager.h"
#include "screens/ticker_manager.h"
#include "server/friend_loader.h"
#include "server/friend_scores_loader.h"
#include "server/hearts_transfer.h"
#include "server/level_loader.h"
#include "story/level_manager.h"
#include "story/mission_manager.h"
#include "story/unlock_manager.h"

namespace {

void forgetPopups(PopupManager& popups) {
    popups.forgetRequests();
    for (const std::string& id : popups.popupNames())
        if (auto* friends = as<MultiFriendSelectorPopup>(popups.getPopup(id)))
            friends->emptyAlreadyInvitedList();
}

}  // namespace

void beginSession() {
    if (GombleEngine* root = GombleEngine::getInstance()) {
        root->install(make<ScoreManager>());
        root->install(make<LevelManager>());
        root->install(make<UnlockManager>());
        root->install(make<ChallengeManager>());
        root->install(make<TutorialManager>());
        root->install(make<MapManager>());
    }
    LaunchGesture::takeLaunched();
    GiftingManager::getInstance().clearGifts();
    LevelLoader::getInstance().forgetLevels();
    FriendLoader::getInstance().mFriends.clear();
    FriendScoresLoader::getInstance().loadAnew();
    TickerManager::getInstance().removeNewChallengeTicker();
}

void changePlayer() {
    if (GombleEngine* root = GombleEngine::getInstance()) {
        if (PopupManager* popups = root->EnginePopupManager()) forgetPopups(*popups);
    }
    if (GombleEngine::sEnergySystem) GombleEngine::sEnergySystem->forgetVisit();
    GombleEngine::CURRENT_CHARACTER = GombleEngine::CHARACTER_NAME_DAD;
    MissionManager::showAct({MissionManager::TEXMEX_CHAPTER, 1});
    StaffManager::getInstance().clear();
    HeartsTransfer::getInstance().takeNews();
    TickerManager::getInstance().forgetNews();
    Leaderboard::forgetRanks();
}
