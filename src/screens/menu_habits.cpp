/*
 * Holds two steps that menu screens can repeat without a double effect: the tune starts only if it
 * isn't playing yet, and the hearts tutorial comes only until its flag is set in the saved game.
 */
#include "screens/menu_habits.h"

#include "economy/heart_system.h"
#include "engine/gomble_engine.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "sound/sound_manager.h"

void playMenuMusic() {
    SoundManager& sounds = SoundManager::getInstance();
    if (!sounds.isMusicPlayingById(SoundEntityLibrary::BACKGROUND_MUSIC1))
        sounds.playBgMusic(SoundEntityLibrary::BACKGROUND_MUSIC1);
}

void teachHearts() {
    SavedGame& progress = SavedGame::getInstance();
    // Without hearts the flag stays unset, so a later screen tries again.
    if (GombleEngine::sHeartSystem->getHearts() == 0 || progress.isFirstHeartsReceived()) return;
    engine().EnginePopupManager()->showPopup(PopupManager::POPUP_HEARTS_TUTORIAL);
    progress.setFirstHeartsReceived(true);
}
