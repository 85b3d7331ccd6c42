#include "screens/meta_game_menu_screen.h"

#include "economy/challenge_manager.h"
#include "engine/gomble_engine.h"
#include "platform/files.h"
#include "player/data_layer.h"
#include "screens/menu_screen_manager.h"
#include "screens/story_screen.h"

void MetaGameMenuScreen::populateAct(int /*chapter*/, int /*act*/) {
    switchToMetaGameScreen_afterLoadGateCheck();
}

// Until the board stands, the first level opens at once.
void MetaGameMenuScreen::switchToMetaGameScreen() {
    GombleEngine::getInstance()->setCurrentState(GombleEngine::STATE_FEATURED_LEVEL);
    DataLayer::getInstance().mMapData = Xml::parse(Files::readNow("data/map/level_1_1.xml").bytes);
    GombleEngine::getInstance()->requestWorldLaunch();
}

void MetaGameMenuScreen::switchToMetaGameScreen_afterLoadGateCheck() {
    MenuScreenManager& screens = *GombleEngine::getInstance()->EngineMenuScreenManager();
    screens.storyScreen()->seen() ? switchToMetaGameScreen()
                                  : screens.switchWindow(MenuScreenManager::SCREEN_STORY);
}

void MetaGameMenuScreen::playChallenge(const Value::List& args) {
    GombleEngine::getInstance()->setCurrentState(GombleEngine::STATE_CHALLENGE_LEVEL);
    GombleEngine::getInstance()->EngineChallengeManager()->acceptChallenge(args.at(1).object<Challenge>());
}
