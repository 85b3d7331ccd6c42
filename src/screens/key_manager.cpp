/*
 * Listens for key presses on the stage and hands the back key to the current screen.
 */
#include "screens/key_manager.h"

#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "platform/pointer.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"

KeyManager::KeyManager(Stage& stage) {
    OrvoEventListener::addEventListener(&stage, KeyEvent::DOWN, on<&KeyManager::onKeyDown>(this));
}

void KeyManager::onKeyDown(Event& event) {
    if (static_cast<KeyEvent&>(event).key != KeyEvent::BACK) return;
    // Other keys have already returned untouched; the back key is stopped even if there is no
    // screen to take it.
    event.stop();
    MenuScreenManager* screens = engine().EngineMenuScreenManager();
    if (MenuScreen* screen = screens ? screens->currentMenuScreen() : nullptr) screen->backButtonPressed();
}
