#include "screens/menu_habits.h"

#include "economy/heart_system.h"
#include "engine/gomble_engine.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/map_manager.h"
#include "screens/menu_screen_manager.h"
#include "server/level_loader.h"
#include "social/post_manager.h"
#include "social/social_network.h"
#include "sound/sound_manager.h"
#include "story/mission_manager.h"

void playMenuMusic() {
    SoundManager& sounds = SoundManager::getInstance();
    if (!sounds.isMusicPlayingById(SoundEntityLibrary::BACKGROUND_MUSIC1))
        sounds.playBgMusic(SoundEntityLibrary::BACKGROUND_MUSIC1);
}

void teachHearts() {
    SavedGame& progress = SavedGame::getInstance();
    if (GombleEngine::sHeartSystem->getHearts() == 0 || progress.isFirstHeartsReceived()) return;
    engine().EnginePopupManager()->showPopup(PopupManager::POPUP_HEARTS_TUTORIAL);
    progress.setFirstHeartsReceived(true);
}

void sendRating(const std::string& ownerId) {
    if (SocialNetwork::isFriendFacebookID(ownerId)) {
        const MissionManager& missions = *engine().EngineMissionManager();
        PostManager::getInstance().shareRateLevelFriend(ownerId, missions.missionSettings().nameId);
    } else {
        PostManager::getInstance().shareRateLevelRandom();
    }
    LevelLoader::getInstance().setLevelRating(ownerId, int(engine().EngineMapManager()->mapID),
                                              engine().EngineMenuScreenManager()->rateValue, [] {});
}
