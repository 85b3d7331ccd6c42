// How the root brings a level up and takes it down again.

#include "economy/mission_manager.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "engine/timer_manager.h"
#include "input/mouse_manager.h"
#include "input/touch_manager.h"
#include "platform/app.h"
#include "player/telemetry_manager.h"
#include "world/graphic_engine.h"
#include "world/world.h"

// Builds the world only when there is none. Outside story and bonus levels it loads at once; those
// two wait for onMissionReady.
void GombleEngine::requestWorldLaunch() {
    const bool storyLevel = _currentState == STATE_STORY_LEVEL || _currentState == STATE_BONUS_LEVEL;
    if (!EngineWorld()) initializeWorld();
    if (!storyLevel) return EngineWorld()->loadWorld();
    // The mission manager fetches the level's document first. A reconnection brings a new one.
    OrvoEventListener::addEventListener(EngineMissionManager(), FileEventLibrary::READY_EVENT,
                                        on<&GombleEngine::onMissionReady>(this));
    // Comes after the listener is added, so a READY_EVENT raised during this call is heard too.
    EngineMissionManager()->setNextLevel(true);
}

// The graphic engine must be installed before the last line, which fetches it through its getter
// to put it on the content layer.
void GombleEngine::initializeWorld() {
    App::get().pointers().setMode(Pointers::Mode::TouchPoints);
    install(make<World>());
    install(make<MouseManager>(App::get().stage(), _contentSprite.get()));
    install(make<TouchManager>(App::get().stage(), _contentSprite.get()));
    install(make<GraphicEngine>());
    _contentSprite->addChild(WorldGraphicEngine());
}

void GombleEngine::onMissionReady(Event&) {
    EngineWorld()->loadWorld();
}

// Call it only while a world is installed. The state is closed and the timed objects are dropped
// before the world itself is cleared.
void GombleEngine::requestWorldDestruction() {
    World* world = EngineWorld();
    world->setState(World::STATE_CLOSED);
    world->setRetryCompletedMap(false);
    TimerManager::getInstance().clearTimedObjects();
    world->clearWorld();
    world->cleanUpWorldManagers();
}
