#include "play/interstitial.h"

#include "engine/gomble_engine.h"
#include "play/played_level.h"
#include "popups/popup_manager.h"
#include "story/mission_manager.h"

// A chapter that this version of the game doesn't have needs a newer one.
void showInterstitialPopup(Interstitial source, const Ref<PlayedLevel>& level) {
    PopupManager& popups = *engine().EnginePopupManager();
    if (level->settings.chapter > MissionManager::MAX_CHAPTERS)
        return popups.showPopup(PopupIds::POPUP_UPDATE_REQUIRED);
    popups.showPopup(PopupIds::POPUP_INTERSTITIAL, {int(source), level.get()});
}
