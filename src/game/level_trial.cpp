#include "game/level_trial.h"

#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "platform/files.h"
#include "player/data_layer.h"
#include "world/world.h"

void LevelTrial::start() {
    launch();
    if (World* world = GombleEngine::getInstance()->EngineWorld())
        OrvoEventListener::addEventListener(world, World::LEVEL_WON, on<&LevelTrial::onLevelWon>(this));
}

void LevelTrial::launch() {
    const std::string path = "data/map/" + _level + ".xml";
    const Files::Result file = Files::readNow(path);
    if (!file.ok()) return GombleEngine::getInstance()->showFailure(file.error);
    std::string error;
    DataLayer::getInstance().mMapData = Xml::parse(file.bytes, &error);
    if (!error.empty()) return GombleEngine::getInstance()->showFailure(path + ": " + error);
    GombleEngine::getInstance()->setCurrentState(STATE_TRIAL);
    GombleEngine::getInstance()->requestWorldLaunch();
}

void LevelTrial::onLevelWon(Event&) {
    launch();
}
