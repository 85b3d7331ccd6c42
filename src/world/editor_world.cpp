// How a level that the player builds goes from the running world into its document.

#include "economy/mission_manager.h"
#include "engine/gomble_engine.h"
#include "player/data_layer.h"
#include "world/entity_manager.h"
#include "world/map_operations.h"
#include "world/world.h"

// What was moved while the level was played stands again where it was built.
void World::writeEditorMap(const std::string& levelName) {
    if (_state != STATE_EDITOR) _entityManager->restoreElementsToSave();
    _mapOperations->saveMap(false, areaOffset(), levelName);
}

void World::playCurrentEditorMap() {
    _entityManager->clearPeppers();
    writeEditorMap();
    initWorldManagers();
    setState(STATE_LOADING);
    DataLayer::getInstance().mMapData = _mapOperations->xmlData();
    GombleEngine::getInstance()->EngineMissionManager()->setMissionName(_mapOperations->levelName());
    manageLoadMap();
}

// While it loads there is nothing to write yet: the last document counts.
void World::saveAndShareEditorMap(const std::string& levelName, int slot) {
    if (_state != STATE_LOADING && _state != STATE_CLOSED) writeEditorMap(levelName);
    DataLayer::getInstance().mMapData = _mapOperations->xmlData();
    DataLayer::getInstance().saveMapData(MissionManager::sCurrentLevel, levelName,
                                         "editor_" + std::to_string(slot) + ".xml");
}
