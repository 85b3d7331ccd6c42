/*
 * Brings a chosen level to its launch. setLevel() has DataLayer fetch the document of an editor or
 * profile level and waits for its event, while for other screens it requests the launch at once.
 * setNextLevel() waits for the mission manager instead and then loads the world directly. Failures
 * on either way end in stayInMenu(), which takes the loading animation off again.
 */
#include "screens/map_manager.h"

#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "level/world.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "server/data_layer.h"
#include "story/mission_manager.h"
#include "ui/loading_animation.h"

void MapManager::setLevel(uint32_t level, const std::string& screen, const std::string& owner) {
    engine().EngineMissionManager()->setCurrentLevel(int(level));
    const MenuScreenManager* screens = engine().EngineMenuScreenManager();
    if (screens) LoadingAnimation::getInstance().attach(screens->currentMenuScreen());

    // The engine's state is tested before the screen, so in the editor its own file is loaded
    // whatever screen is passed.
    if (engine().currentState() == GombleEngine::STATE_EDITOR) {
        // Listening starts before the load, so that an answer that comes at once isn't missed.
        listenToDocument(true);
        // Level 3 gives editor_3.xml.
        DataLayer::getInstance().loadMapData("editor_" + std::to_string(level) + ".xml", int(level));
    } else if (screen == MenuScreen::SCREENTYPE_PROFILE) {
        listenToDocument(true);
        const MenuScreen* profile =
            screens ? screens->getScreen(MenuScreenManager::SCREEN_PROFILEMENU) : nullptr;
        // A named owner goes before the user of the profile screen. The level is asked for by
        // mapID and not by the level parameter, so mapID has to be set before the call.
        DataLayer::getInstance().loadFriendsMapData(owner.empty() && profile ? profile->mUserID : owner,
                                                    mapID);
    } else {
        engine().requestWorldLaunch();
    }
}

void MapManager::setNextLevel(bool stay) {
    LoadingAnimation::getInstance().attach(engine().contentSprite());
    // A reconnection brings a new mission manager, which has to be listened to as well.
    MissionManager* missions = engine().EngineMissionManager();
    OrvoEventListener::addEventListener(missions, FileEventLibrary::READY_EVENT,
                                        on<&MapManager::onMissionReady>(this));
    OrvoEventListener::addEventListener(missions, FileEventLibrary::LOAD_FAILED_EVENT,
                                        on<&MapManager::onMissionFailed>(this));
    missions->setNextLevel(stay);
}

void MapManager::onMissionReady(Event&) {
    engine().EngineWorld()->loadWorld();
}

void MapManager::onMissionFailed(Event&) {
    stayInMenu();
}

// Both events are switched together: whichever answer comes first ends the wait for the other.
// Otherwise a document that is loaded later for another purpose would launch a world too.
void MapManager::listenToDocument(bool isOn) {
    using OrvoEventListener::listen;
    EventDispatcher* data = &DataLayer::getInstance().mEventDispatcher;
    listen(isOn, data, FileEventLibrary::XML_LOADED_EVENT, on<&MapManager::onDocument>(this));
    listen(isOn, data, FileEventLibrary::SERVER_ERROR, on<&MapManager::onNoDocument>(this));
}

void MapManager::onDocument(Event&) {
    listenToDocument(false);
    // The editor keeps its state; a document fetched for the profile screen makes this a friend's
    // level before the launch is requested.
    if (engine().currentState() != GombleEngine::STATE_EDITOR)
        engine().setCurrentState(GombleEngine::STATE_FRIEND_LEVEL);
    engine().requestWorldLaunch();
}

void MapManager::onNoDocument(Event&) {
    listenToDocument(false);
    stayInMenu();
}

void MapManager::stayInMenu() {
    const World* world = engine().EngineWorld();
    // While a world is still open, the state stays as it is, since the player remains in that
    // world. Only without one, or with a closed one, does the engine go back to the menus.
    if (!world || world->state() == World::STATE_CLOSED)
        engine().setCurrentState(GombleEngine::STATE_NAVIGATION_MENUS);
    LoadingAnimation::getInstance().detach();
}
