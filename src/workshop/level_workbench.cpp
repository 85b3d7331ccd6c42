#include "workshop/level_workbench.h"

#include "editor/player_editor_screen.h"
#include "engine/gomble_engine.h"
#include "platform/files.h"
#include "play/map_manager.h"
#include "player/saved_game.h"
#include "screens/builder_screen.h"
#include "screens/menu_screen_manager.h"
#include "server/data_layer.h"
#include "story/mission_manager.h"
#include "story/unlock_manager.h"

namespace {

// The author's own progress knows no locks and has had the lesson.
void openEverything() {
    PlayerEditorScreen::sIsForAuthors = true;
    SavedGame::getInstance().setBuilderTutorialPlayed(true);
    UnlockManager& unlocks = *engine().EngineUnlockManager();
    for (int chapter = 1; chapter <= MissionManager::MAX_CHAPTERS; ++chapter) {
        if (UnlockableTheme* theme = unlocks.getUnlockableTheme(chapter)) theme->unlock();
    }
    DataLayer::getInstance().save();
}

}  // namespace

void openWorkbench(const std::string& level) {
    const std::string path = "data/map/" + (level.empty() ? "emptyMap" : level) + ".xml";
    const Files::Result file = Files::readNow(path);
    std::string error = file.error;
    const auto built = make<PlayedLevel>(PlayedLevel::Kind::Built);
    if (file.ok()) built->document = Xml::parse(file.bytes, &error);
    if (!error.empty()) return engine().showFailure(path + ": " + error);
    if (!level.empty()) openEverything();
    MenuScreenManager& screens = *engine().EngineMenuScreenManager();
    screens.initUnseen();
    screens.builderMenuScreen()->loadBundle();  // where the way out leads
    screens.editorScreen()->loadBundle();
    built->mapID = -1;  // saving it replaces no level of the player
    SavedGame::getInstance().setClickedSlotIndex(1);
    engine().EngineMapManager()->play(built);
}
