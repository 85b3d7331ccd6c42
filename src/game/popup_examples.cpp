#include "game/popup_examples.h"

#include "engine/gomble_engine.h"
#include "popups/popup_manager.h"

void showExample(const std::string& popup) {
    PopupManager& popups = *GombleEngine::getInstance()->EnginePopupManager();
    popups.showPopup(popup);
}
