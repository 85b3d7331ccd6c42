#include "workshop/level_workbench.h"

#include "editor/player_editor_screen.h"
#include "engine/gomble_engine.h"
#include "platform/files.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/builder_screen.h"
#include "screens/menu_screen_manager.h"

namespace {

// Nothing, after the reason is shown, when there is no such level.
Xml documentOf(const std::string& level) {
    const std::string path = "data/map/" + level + ".xml";
    const Files::Result file = Files::readNow(path);
    std::string error = file.error;
    const Xml document = file.ok() ? Xml::parse(file.bytes, &error) : Xml();
    if (!error.empty()) engine().showFailure(path + ": " + error);
    return document;
}

}  // namespace

void openWorkbench(const std::string& level) {
    const Xml document = level.empty() ? Xml() : documentOf(level);
    if (engine().hasFailed()) return;
    PlayerEditorScreen::sIsForAuthors = bool(document);
    MenuScreenManager& screens = *engine().EngineMenuScreenManager();
    screens.initUnseen();
    screens.editorScreen()->loadBundle();
    BuilderScreen& shelf = *screens.builderMenuScreen();
    shelf.loadBundle();
    shelf.bring(document);

    const std::vector<int>& levels = SavedGame::getInstance().getCustomMapPosition();
    const auto place = std::ranges::find(levels, MapData::EMPTY);
    if (place == levels.end()) {  // the player chooses, and is asked
        engine().EnginePopupManager()->loadPopupBundle(PopupManager::BUNDLE_HUD);
        return screens.switchWindow(MenuScreenManager::SCREEN_BUILDER);
    }
    SavedGame::getInstance().setClickedSlotIndex(int(place - levels.begin()) + 1);
    shelf.openLevel(MapData::EMPTY);
}
