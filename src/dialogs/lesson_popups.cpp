// The lessons before a level or after somebody has joined, and those of the level editor.

#include "dialogs/popup_tools.h"
#include "engine/gomble_engine.h"
#include "level/world.h"
#include "play/game_time.h"
#include "play/tutorial_manager.h"
#include "play/ui_manager.h"
#include "popups/popup_group.h"
#include "ui/ui_object_library.h"

namespace {

using namespace PopupTools;

// The lesson of a level that still loads waits until the player sees what it is about.
void lesson(Popup&, const ActionArgs& args) {
    const World* world = engine().EngineWorld();
    if (!world || (world->isUILoaded() && world->isMapLoaded())) return;
    if (!args.empty() && args[0].flag()) popups().pauseDisplay();
    world->uiManager()->hideTutorialHighlight();
}

void actionCloseTutorial() {
    const TutorialManager* tutorials = engine().EngineTutorialManager();
    const World* world = engine().EngineWorld();
    popups().hidePopup();
    const bool isTaught = !engine().isInNavigationMenu() && world && tutorials &&
                          tutorials->currentTutorial() != TutorialManager::TUTORIAL_NONE;
    if (!isTaught) return refreshHud();
    world->gameTime()->startGameTimer();
    world->uiManager()->startTutorial();
}

void editorTutorialComplete(Popup& popup, const ActionArgs&) {
    auto* text = popup.findTextObject("txt_tutorial_complete_text");
    auto* card = popup.findImageObject(UIObjectLibrary::IMG_UNLOCK_BUILD_INFOCARD);
    if (!text || !card) return;
    text->setPosition(card->x() + (card->width() - text->width()) / 2,
                      card->y() + (card->height() - text->height()) / 2);
}

}  // namespace

PopupGroup lessonPopups() {
    PopupGroup group = {
        .setUps = {{PopupIds::POPUP_EDITOR_TUTORIAL_COMPLETE, editorTutorialComplete}},
        .actions = {PopupGroup::action<actionCloseTutorial>("actionCloseTutorial")},
    };
    for (const char* id :
         {PopupIds::POPUP_TUTORIAL_POKERINTERACTION, PopupIds::POPUP_TUTORIAL_RUBINTERACTION,
          PopupIds::POPUP_TUTORIAL_BREAKINTERACTION, PopupIds::POPUP_TUTORIAL_MAGNETINTERACTION,
          PopupIds::POPUP_TUTORIAL_STOPINTERACTION, PopupIds::POPUP_TUTORIAL_CLEANINTERACTION,
          PopupIds::POPUP_TUTORIAL_TRAJECTORYINTERACTION, PopupIds::POPUP_TUTORIAL_CANNON_AUTO,
          PopupIds::POPUP_TUTORIAL_CANNON, PopupIds::POPUP_TUTORIAL_LAUNCH, PopupIds::POPUP_TUTORIAL_ROTATE,
          PopupIds::POPUP_TUTORIAL_SLIDE, PopupIds::POPUP_TUTORIAL_PORTAL,
          PopupIds::POPUP_TUTORIAL_PORTAL_REVERSE}) {
        group.setUps.push_back({id, lesson});
    }
    return group;
}
