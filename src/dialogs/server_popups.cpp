// What the game server has to say, over whatever the player is looking at.

#include "dialogs/popup_tools.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "play/played_level.h"
#include "popups/popup_group.h"
#include "screens/loading_screen.h"
#include "screens/menu_screen_manager.h"
#include "server/login.h"
#include "ui/loading_animation.h"

namespace {

using namespace PopupTools;

struct ServerNews {
    const char* event;
    const char* popup;
};
constexpr ServerNews NEWS[] = {
    {FileEventLibrary::SERVER_DISCONNECTED, PopupIds::POPUP_SERVER_DISCONNECT},
    {FileEventLibrary::SERVER_ERROR, PopupIds::POPUP_SERVER_ERROR},
    {FileEventLibrary::SERVER_UPDATE, PopupIds::POPUP_UPDATE_REQUIRED},
};

void listenAgain(const char* event) {
    popups().listenToServer(event);
}

void actionCloseDisconnectWindow() {
    listenAgain(FileEventLibrary::SERVER_DISCONNECTED);
    LoadingAnimation::getInstance().detach();
}

void actionReconnectDisconnectWindow() {
    actionCloseDisconnectWindow();
    engine().onFacebookReconnection();
}

void actionCloseErrorWindow() {
    listenAgain(FileEventLibrary::SERVER_ERROR);
    LoadingAnimation::getInstance().detach();
}

}  // namespace

void PopupTools::goOnOutdated() {
    listenAgain(FileEventLibrary::SERVER_UPDATE);
    if (!engine().isInitialLoadingCompleted()) return engine().dataProcessing();
    if (Login::getInstance().isConnected() || isPlayed(PlayedLevel::Kind::Built)) return;
    goTo(MenuScreenManager::SCREEN_LOADING);
    engine().onFacebookDisconnection();
}

void PopupManager::listenToServer(const char* event) {
    OrvoEventListener::addEventListener(Login::getInstance().eventDispatcher(), event,
                                        on<&PopupManager::onServerNews>(this));
}

// Each kind is told once, until the player has closed its popup. While the game starts,
// nobody is told.
void PopupManager::onServerNews(Event& event) {
    const MenuScreenManager* manager = screens();
    if (manager && manager->currentMenuScreen() == manager->loadingMenuScreen()) return;
    OrvoEventListener::removeEventListener(event.target.get(), event.type,
                                           on<&PopupManager::onServerNews>(this));
    LoadingAnimation::getInstance().detach();
    if (event.type == FileEventLibrary::SERVER_UPDATE) Login::getInstance().manualDisconnect();
    for (const ServerNews& news : NEWS) {
        if (event.type == news.event) interruptWith(news.popup);
    }
}

PopupGroup serverPopups() {
    return {
        .actions =
            {
                PopupGroup::action<actionCloseDisconnectWindow>("actionCloseDisconnectWindow"),
                PopupGroup::action<actionReconnectDisconnectWindow>("actionReconnectDisconnectWindow"),
                PopupGroup::action<actionCloseErrorWindow>("actionCloseErrorWindow"),
                PopupGroup::action<PopupTools::goOnOutdated>("actionCloseUpdateWindow"),
            },
    };
}
