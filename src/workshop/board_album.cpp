#include "workshop/board_album.h"

#include "engine/gomble_engine.h"
#include "platform/clock.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"
#include "story/mission_manager.h"
#include "story/unlock_manager.h"
#include "workshop/workshop.h"

#include <filesystem>

namespace {

constexpr int WON = 4;             // levels; next comes the blocker, where there is one early on
constexpr double SETTLING = 2500;  // milliseconds until a board has come to rest

// Whoever has won everything before the act now wins some of its levels.
void playHalf(int chapter, int act) {
    SavedGame& saved = SavedGame::getInstance();
    for (int i = 1; i <= WON; ++i) {
        const int level = (act - 1) * MissionManager::AMOUNT_LEVELS_PER_ACT + i;
        saved.getLevelScore(chapter, level)->pepperAmount = level % 4 + 2;
    }
    saved.setActBlockerUnlocked(false);
    saved.setStoryNodePosition(WON);
    engine().EngineUnlockManager()->initializeUnlockable();
    MissionManager::showAct({chapter, 0});  // the story comes before act 1 only
}

void pass(App& app, double milliseconds) {
    for (; milliseconds > 0; milliseconds -= 16) {
        app.frame(16);
        engine().EnginePopupManager()->hidePopup();  // news of what is unlocked
    }
}

}  // namespace

int saveBoardPictures(App& app, const std::string& folder) {
    Clock::useManual();
    std::error_code refused;  // then the pictures can't be written either
    std::filesystem::create_directories(folder, refused);
    const Workshop workshop;
    if (!workshop.isOpen()) return 1;
    MenuScreenManager& screens = *engine().EngineMenuScreenManager();
    screens.init();
    pass(app, SETTLING);
    for (int chapter = 1; chapter <= MissionManager::MAX_CHAPTERS; ++chapter) {
        for (int act = 1; act <= MissionManager::AMOUNT_ACTS_PER_CHAPTER; ++act) {
            playHalf(chapter, act);
            screens.metaGameMenuScreen()->populateAct(chapter, act);
            pass(app, SETTLING);
            const std::string name = std::to_string(chapter) + "_" + std::to_string(act);
            if (!app.savePicture(folder + "/board_" + name + ".png")) return 1;
            screens.switchWindow(MenuScreenManager::SCREEN_CHAPTER);
            SavedGame::getInstance().completeAct(chapter, act);
        }
    }
    return 0;
}
