// The popups around a level of the player's own: its name, the way out of it, and the place it takes.

#include "dialogs/popup_tools.h"
#include "dialogs/save_level_popup.h"
#include "editor/editor_world.h"
#include "editor/player_editor_screen.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "level/graphic_engine.h"
#include "level/world.h"
#include "player/saved_game.h"
#include "popups/popup_group.h"
#include "screens/builder_screen.h"
#include "screens/menu_screen_manager.h"
#include "server/data_layer.h"
#include "server/telemetry_manager.h"
#include "social/post_manager.h"
#include "ui/illegal_character_manager.h"
#include "ui/loading_animation.h"
#include "ui/ui_object_library.h"

namespace {

using namespace PopupTools;

constexpr const char* NAME_ENTRY = UIObjectLibrary::TXT_SAVE_LEVEL_ENTRY;

// Whoever tries again finds the name that was given.
void saveLevel(Popup& popup, const ActionArgs& args) {
    // The first time there is no argument, and the default name is looked up by its id. After a
    // failed save, actionSaveShareLevel sends the name along and it is written as it stands. The
    // check has to follow, since it reads the length of what was just entered.
    args.empty() ? popup.say(NAME_ENTRY, "EditorDefaultName") : popup.write(NAME_ENTRY, args[0]);
    if (auto* save = as<SaveLevelPopup>(&popup)) save->checkName();
}

// Where others can read nothing of the name, the level has the usual one.
std::string levelName() {
    using IllegalCharacterManager::handleRejectedCharacter;
    const Popup& popup = *popups().getPopup(PopupIds::POPUP_SAVE_LEVEL);
    const std::string name = handleRejectedCharacter(popup.findTextObject(NAME_ENTRY)->getText());
    // An empty name and one made of spaces both find no other character, so both count as blank.
    // The test comes after the rejected characters have been dealt with, so it judges the name
    // that would be used.
    const bool isBlank = name.find_first_not_of(' ') == name.npos;
    return isBlank ? LocManager::getInstance().getStringByID("EditorDefaultName") : name;
}

void leaveEditor(const std::string& savedLevel) {
    PostManager::getInstance().shareNewLevel(savedLevel);
    screens()->editorScreen()->meetRequirement("levelCompletedAndSaved");
    closeLevel();
    // The screen to open comes first and the one to leave second. The level is closed before the
    // change.
    screens()->switchWindow(screens()->builderMenuScreen(), screens()->editorScreen());
}

// The editor stays until the level has its place. If it gets none, the player may try again.
void actionSaveShareLevel() {
    const PlayerEditorScreen* editor = screens()->editorScreen();
    TelemetryManager::addData(editor->isTutorialActive() ? TelemetryMetric::UGC_TUTORIAL_LEVEL
                                                         : TelemetryMetric::UGC_NEW_LEVEL);
    SavedGame& progress = SavedGame::getInstance();
    progress.saveCustomMapPosition();
    // The name is read while the popup is still open and copied into the answer below, which may
    // come long after the popup has been hidden.
    const std::string name = levelName();
    auto onAnswer = BusySign::until(engine().WorldGraphicEngine(), [name](bool isSaved) {
        isSaved ? leaveEditor(name) : popups().showPopup(PopupIds::POPUP_SAVE_LEVEL, {name});
    });
    // The listener is set before the save begins, so an answer that comes at once is heard. Both
    // outcomes share one listener, and the event's type tells them apart: saved leaves the editor,
    // not saved opens the popup again with the same name.
    Visit::hearOnce(
        DataLayer::getInstance().mEventDispatcher,
        {FileEventLibrary::MAP_SAVED_EVENT, FileEventLibrary::MAP_NOT_SAVED_EVENT},
        [onAnswer](Event& event) mutable { onAnswer(event.type == FileEventLibrary::MAP_SAVED_EVENT); });
    saveAndShareEditorMap(*engine().EngineWorld(), name, progress.getMapData().newGeneratedLevelID);
    popups().hidePopup();
}

// Another try: the level isn't good enough yet.
void actionCloseSaveShareLevel() {
    playCurrentEditorMap(*engine().EngineWorld());
    popups().hidePopup();
}

void overwriteLevel(Popup& popup, const ActionArgs& args) {
    PopupButton* go = popup.findButton("btn_overwrite_continue");
    // The level goes to the button as its first argument and arrives in actionOverwriteLevel at
    // args[1]. Without one, the button keeps what it had.
    if (go && !args.empty()) go->setActionArgs({args[0]});
}

void actionOverwriteLevel(const ActionArgs& args) {
    screens()->builderMenuScreen()->openLevel(args[1].integer());
}

void actionExitLevel() {
    popups().hidePopup();
    // This way out saves and shares nothing, and the tutorial is reset instead of meeting a
    // requirement. It leads back to the screen the editor was opened from, where a saved level
    // leads to the builder menu.
    screens()->editorScreen()->resetTutorial();
    closeLevel();
    screens()->switchWindow(screens()->editorScreen()->mPreviousScreen.get(), screens()->editorScreen());
}

void actionPopup_Editor_Welcome_Closed() {
    screens()->editorScreen()->meetRequirement("welcomePopupClosed");
    popups().hidePopup();
}

}  // namespace

void SaveLevelPopup::createTexts() {
    // The base class goes first, because the entry has to exist before a listener can be added to
    // it.
    Popup::createTexts();
    if (UIObjectSubType_Text* entry = findTextObject(NAME_ENTRY))
        entry->addOnEditEventListener(on<&SaveLevelPopup::onTextEdit>(this));
}

void SaveLevelPopup::checkName() {
    const UIObjectSubType_Text* entry = findTextObject(NAME_ENTRY);
    if (PopupButton* save = findButton(UIObjectLibrary::BTN_SAVE_LEVEL))
        save->setMouseEnabled(entry && entry->length() > 0);
}

// The save popup must be created as a SaveLevelPopup. A plain one would still be filled, but
// saveLevel would skip the check of the name and edits wouldn't be listened to.
PopupGroup editorPopups() {
    return {
        .kinds = {{PopupIds::POPUP_SAVE_LEVEL, PopupGroup::create<SaveLevelPopup>}},
        .setUps = {{PopupIds::POPUP_SAVE_LEVEL, saveLevel},
                   {PopupIds::POPUP_OVERWRITE_LEVEL, overwriteLevel}},
        .actions =
            {
                PopupGroup::action<actionSaveShareLevel>("actionSaveShareLevel"),
                PopupGroup::action<actionCloseSaveShareLevel>("actionCloseSaveShareLevel"),
                PopupGroup::action<actionOverwriteLevel>("actionOverwriteLevel"),
                PopupGroup::action<actionExitLevel>("actionExitLevel"),
                PopupGroup::action<actionPopup_Editor_Welcome_Closed>("actionPopup_Editor_Welcome_Closed"),
            },
    };
}
