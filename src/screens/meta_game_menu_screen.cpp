#include "screens/meta_game_menu_screen.h"

#include "engine/gomble_engine.h"
#include "screens/menu_screen_manager.h"

void MetaGameMenuScreen::populateAct(int /*chapter*/, int /*act*/) {
    switchToMetaGameScreen_afterLoadGateCheck();
}

void MetaGameMenuScreen::switchToMetaGameScreen() {
    GombleEngine::getInstance()->EngineMenuScreenManager()->switchWindow(MenuScreenManager::SCREEN_METAGAME);
}

void MetaGameMenuScreen::switchToMetaGameScreen_afterLoadGateCheck() {
    switchToMetaGameScreen();
}
