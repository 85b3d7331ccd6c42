// What the game server has to say, over whatever the player is looking at.

#include "dialogs/popup_tools.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "engine/visit.h"
#include "play/played_level.h"
#include "popups/popup_group.h"
#include "screens/loading_screen.h"
#include "screens/menu_screen_manager.h"
#include "server/login.h"
#include "ui/loading_animation.h"

#include <algorithm>

namespace {

using namespace PopupTools;

struct ServerNews {
    const char* popup;
    const char* event;
};
constexpr ServerNews NEWS[] = {
    {PopupIds::POPUP_SERVER_DISCONNECT, FileEventLibrary::SERVER_DISCONNECTED},
    {PopupIds::POPUP_SERVER_ERROR, FileEventLibrary::SERVER_ERROR},
    {PopupIds::POPUP_UPDATE_REQUIRED, FileEventLibrary::SERVER_UPDATE},
};

// Comes by itself when the game server raises its event: once, until it has left the screen. Nothing in a
// level needs the server, and the way back to it would end the level, so a player who isn't in the menus
// hears of a lost line when he comes back there, if he still plays without the server then.
class ServerPopup final : public Popup {
public:
    explicit ServerPopup(const Xml& definition) : Popup(definition) {
        setName(definition.text("name"));
        const char* event = std::ranges::find(NEWS, name(), &ServerNews::popup)->event;
        OrvoEventListener::addEventListener(Login::getInstance().eventDispatcher(), event,
                                            on<&ServerPopup::onNews>(this));
    }

private:
    // While the game starts, nobody is told.
    void onNews(Event& event) {
        if (isStarting() || stage()) return;
        if (event.type == FileEventLibrary::SERVER_UPDATE) Login::getInstance().manualDisconnect();
        if (event.type == FileEventLibrary::SERVER_ERROR || engine().isInNavigationMenu()) return tell();
        engine().addEventListener(Event::ENTER_FRAME, on<&ServerPopup::onFrame>(this));
    }

    void onFrame(Event&) {
        if (!engine().isInNavigationMenu() || isStarting()) return;
        engine().removeEventListener(Event::ENTER_FRAME, on<&ServerPopup::onFrame>(this));
        if (!Login::getInstance().isConnected()) tell();
    }

    static bool isStarting() {
        const MenuScreenManager* manager = screens();
        return manager && manager->currentMenuScreen() == manager->loadingMenuScreen();
    }

    // What he waits for behind the busy sign won't come any more without the line, and nothing begins behind
    // the popup: it doesn't even let a press come to its end.
    void tell() {
        if (name() != PopupIds::POPUP_SERVER_ERROR) {
            Visit::begin();
            popups().endHold();
        }
        LoadingAnimation::getInstance().detach();
        popups().interruptWith(name());
    }
};

void actionCloseWindow() {
    LoadingAnimation::getInstance().detach();
}

void actionReconnectDisconnectWindow() {
    actionCloseWindow();
    engine().onFacebookReconnection();
}

}  // namespace

void PopupTools::goOnOutdated() {
    if (!engine().isInitialLoadingCompleted()) return engine().dataProcessing();
    if (Login::getInstance().isConnected() || isPlayed(PlayedLevel::Kind::Built)) return;
    goTo(MenuScreenManager::SCREEN_LOADING);
    engine().onFacebookDisconnection();
}

PopupGroup serverPopups() {
    return {
        .kinds = {{PopupIds::POPUP_SERVER_DISCONNECT, PopupGroup::create<ServerPopup>},
                  {PopupIds::POPUP_SERVER_ERROR, PopupGroup::create<ServerPopup>},
                  {PopupIds::POPUP_UPDATE_REQUIRED, PopupGroup::create<ServerPopup>}},
        .actions =
            {
                PopupGroup::action<actionCloseWindow>("actionCloseDisconnectWindow"),
                PopupGroup::action<actionReconnectDisconnectWindow>("actionReconnectDisconnectWindow"),
                PopupGroup::action<actionCloseWindow>("actionCloseErrorWindow"),
                PopupGroup::action<PopupTools::goOnOutdated>("actionCloseUpdateWindow"),
            },
    };
}
