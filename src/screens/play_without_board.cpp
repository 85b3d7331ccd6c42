// How a level of the story begins and ends while the board doesn't stand yet. Goes with it.

#include "economy/mission_manager.h"
#include "engine/gomble_engine.h"
#include "player/data_layer.h"
#include "player/saved_game.h"
#include "screens/meta_game_menu_screen.h"

void MetaGameMenuScreen::playLevel(const Value::List&) {
    GombleEngine::getInstance()->setCurrentState(GombleEngine::STATE_STORY_LEVEL);
    GombleEngine::getInstance()->requestWorldLaunch();
}

void MetaGameMenuScreen::levelComplete() {
    SavedGame::getInstance().setIsLevelCompleted(MissionManager::sCurrentChapter,
                                                 MissionManager::sCurrentLevel, true);
    DataLayer::getInstance().save();
}
