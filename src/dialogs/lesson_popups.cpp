// The lessons before a level or after somebody has joined, and those of the level editor.

#include "dialogs/popup_tools.h"
#include "engine/gomble_engine.h"
#include "play/play_session.h"
#include "play/tutorial_manager.h"
#include "play/ui_manager.h"
#include "popups/popup_group.h"
#include "ui/ui_object_library.h"

namespace {

using namespace PopupTools;

void actionCloseTutorial() {
    const TutorialManager* tutorials = engine().EngineTutorialManager();
    PlaySession* session = engine().EngineSession();
    popups().hidePopup();
    // Asked after the popup has been hidden, so it goes by the state that closing leaves. One
    // missing condition is enough to refresh the HUD instead of starting the tutorial there.
    const bool isTaught = !engine().isInNavigationMenu() && session && tutorials &&
                          tutorials->currentTutorial() != TutorialManager::TUTORIAL_NONE;
    if (!isTaught) return refreshHud();
    session->hud().startTutorial();
}

void editorTutorialComplete(Popup& popup, const ActionArgs&) {
    auto* text = popup.findTextObject("txt_tutorial_complete_text");
    auto* card = popup.findImageObject(UIObjectLibrary::IMG_UNLOCK_BUILD_INFOCARD);
    if (!text || !card) return;
    // Centres the text on the card by giving each side half of the spare room: a card at x 100
    // with a width of 300 and a text 200 wide put the text at 100 + 50 = 150. The same is done for
    // the height.
    text->setPosition(card->x() + (card->width() - text->width()) / 2,
                      card->y() + (card->height() - text->height()) / 2);
}

}  // namespace

PopupGroup lessonPopups() {
    return {
        .setUps = {{PopupIds::POPUP_EDITOR_TUTORIAL_COMPLETE, editorTutorialComplete}},
        .actions = {PopupGroup::action<actionCloseTutorial>("actionCloseTutorial")},
    };
}
