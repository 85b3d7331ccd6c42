#include "play/map_manager.h"

#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "level/graphic_engine.h"
#include "level/mouse_manager.h"
#include "level/touch_manager.h"
#include "level/world.h"
#include "platform/app.h"
#include "play/play_session.h"
#include "popups/popup_manager.h"
#include "server/custom_level_data.h"
#include "server/data_layer.h"
#include "server/telemetry_manager.h"
#include "story/mission_manager.h"
#include "ui/loading_animation.h"

namespace {

using Kind = PlayedLevel::Kind;

// Levels of the story count when they open the game or follow one that is played,
// those of other players each time.
void countLaunch(const PlayedLevel& level) {
    if (level.kind == Kind::Friends || level.kind == Kind::TopWeekly)
        return TelemetryManager::addData(TelemetryMetric::UGC_PLAY_LEVEL);
    const World* world = engine().EngineWorld();
    const bool followsOne = world && world->state() == World::STATE_PLAY && level.kind == Kind::Story;
    if (world ? followsOne : level.isOfStory() || level.kind == Kind::Bonus)
        TelemetryManager::addData(TelemetryMetric::SCREEN_PLAY_LEVEL);
}

// They serve every level of the run.
void makeWorld() {
    for (int file : {PopupManager::BUNDLE_HUD, PopupManager::BUNDLE_ENDGAME})
        if (PopupManager* popups = engine().EnginePopupManager()) popups->loadPopupBundle(file);
    engine().install(make<World>());
    engine().install(make<PlaySession>(*engine().EngineWorld()));
    engine().install(make<MouseManager>(App::get().stage(), engine().contentSprite()));
    engine().install(make<TouchManager>(App::get().stage(), engine().contentSprite()));
    engine().install(make<GraphicEngine>());
    engine().contentSprite()->addChild(engine().WorldGraphicEngine());
}

}  // namespace

void MapManager::play(const Ref<PlayedLevel>& level) {
    _next = level;
    LoadingAnimation::getInstance().attach(engine().contentSprite());
    if (level->document) return launch();
    level->kind == Kind::Story || level->kind == Kind::Bonus ? fetchFromStory(level->settings)
                                                             : fetchFromPlayer(*level);
}

void MapManager::playAgain() {
    LoadingAnimation::getInstance().attach(engine().contentSprite());
    DataLayer::getInstance().mMapData = engine().EnginePlayedLevel()->document;
    engine().EngineWorld()->loadWorld();
}

void MapManager::fetchFromStory(const MissionSettings& level) {
    // A reconnection brings a new mission manager, which has to be listened to as well.
    MissionManager* missions = engine().EngineMissionManager();
    OrvoEventListener::addEventListener(missions, FileEventLibrary::READY_EVENT,
                                        on<&MapManager::onMissionReady>(this));
    OrvoEventListener::addEventListener(missions, FileEventLibrary::LOAD_FAILED_EVENT,
                                        on<&MapManager::onMissionFailed>(this));
    missions->loadMission(level);
}

void MapManager::onMissionReady(Event&) {
    if (_next) launch();
}

void MapManager::onMissionFailed(Event&) {
    stayInMenu();
}

void MapManager::fetchFromPlayer(const PlayedLevel& level) {
    listenToDocument(true);
    if (level.kind == Kind::Built) {
        DataLayer::getInstance().loadMapData(levelFile(level.mapID), level.mapID);
    } else {
        DataLayer::getInstance().loadFriendsMapData(level.owner, uint32_t(level.mapID));
    }
}

void MapManager::listenToDocument(bool isOn) {
    using OrvoEventListener::listen;
    EventDispatcher* data = &DataLayer::getInstance().mEventDispatcher;
    listen(isOn, data, FileEventLibrary::XML_LOADED_EVENT, on<&MapManager::onDocument>(this));
    listen(isOn, data, FileEventLibrary::SERVER_ERROR, on<&MapManager::onNoDocument>(this));
}

void MapManager::onDocument(Event&) {
    listenToDocument(false);
    launch();
}

void MapManager::onNoDocument(Event&) {
    listenToDocument(false);
    stayInMenu();
}

void MapManager::launch() {
    const Ref<PlayedLevel> level = std::exchange(_next, nullptr);
    Xml& document = DataLayer::getInstance().mMapData;
    level->document ? document = level->document : level->document = document;
    countLaunch(*level);
    engine().install(level);
    if (!engine().EngineWorld()) makeWorld();
    App::get().pointers().setMode(Pointers::Mode::TouchPoints);
    level->kind == Kind::Built ? engine().EngineWorld()->loadPlayerEditorWorld(true)
                               : engine().EngineWorld()->loadWorld();
}

void MapManager::stayInMenu() {
    _next = nullptr;
    LoadingAnimation::getInstance().detach();
}
