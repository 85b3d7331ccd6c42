#include "screens/chapter_menu_screen.h"

#include "economy/mission_manager.h"
#include "engine/gomble_engine.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"

void ChapterMenuScreen::setNextAct(int chapter, int act) {
    GombleEngine* engine = GombleEngine::getInstance();
    MissionManager::sCurrentChapter = chapter;  // first: the act's peppers are those of the chapter
    MissionManager::sCurrentAct = act;
    engine->EngineMenuScreenManager()->metaGameMenuScreen()->populateAct(chapter, act);
}

void ChapterMenuScreen::setActJustUnlocked(int /*chapter*/, int /*act*/) {}
