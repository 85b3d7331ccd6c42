#include "dialogs/popup_tools.h"

#include "board/menu_hud.h"
#include "economy/heart_system.h"
#include "engine/gomble_engine.h"
#include "play/play_session.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"

PopupManager& PopupTools::popups() {
    return *engine().EnginePopupManager();
}

MenuScreenManager* PopupTools::screens() {
    return engine().EngineMenuScreenManager();
}

Value PopupTools::argOf(const char* popup, size_t index) {
    const Popup* found = popups().getPopup(popup);
    return found && index < found->arg().list().size() ? found->arg().list()[index] : Value();
}

void PopupTools::refreshHud() {
    if (GombleEngine::sMenuHud) GombleEngine::sMenuHud->update();
}

bool PopupTools::payHearts(int amount) {
    if (!GombleEngine::sHeartSystem->removeHearts(amount)) return false;
    if (GombleEngine::sMenuHud) GombleEngine::sMenuHud->animateHeartSpend(amount);
    return true;
}

void PopupTools::closeLevel() {
    if (PlaySession* session = engine().EngineSession()) session->close();
}

void PopupTools::leaveLevel() {
    if (PlaySession* session = engine().EngineSession()) session->leave();
}

void PopupTools::goTo(int screen) {
    if (MenuScreenManager* manager = screens()) manager->switchWindow(screen);
}

void PopupTools::goToPreviousScreen() {
    MenuScreenManager* manager = screens();
    MenuScreen* current = manager ? manager->currentMenuScreen() : nullptr;
    if (current && current->mPreviousScreen) manager->switchWindow(current->mPreviousScreen.get(), current);
}
