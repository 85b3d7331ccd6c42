#include "player/data_layer.h"

#include "engine/file_event_library.h"
#include "engine/orvo_event_listener.h"
#include "player/data_loader.h"
#include "player/saved_game.h"

DataLayer& DataLayer::getInstance() {
    static DataLayer instance;
    return instance;
}

void DataLayer::load() {
    SavedGame& game = SavedGame::getInstance();
    game.setNumberTimePlayed(game.getNumberTimePlayed() + 1);
    tell(FileEventLibrary::XML_LOADED_EVENT);
}

void DataLayer::save() {
    tell(FileEventLibrary::XML_SAVED_EVENT);
}

void DataLayer::localDataReset() {}

void DataLayer::initializeMapData() {
    const auto loader = make<DataLoader>("data/map/emptyMap.xml");
    _emptyMapLoader = loader;
    OrvoEventListener::addEventListener(loader.get(), Event::COMPLETE, on<&DataLayer::onEmptyMap>(this));
    OrvoEventListener::addEventListener(loader.get(), Event::ERROR, on<&DataLayer::onNoEmptyMap>(this));
    loader->startLoading();
}

void DataLayer::onEmptyMap(Event& event) {
    if (event.target != _emptyMapLoader) return;
    mMapData = as<DataLoader>(_emptyMapLoader)->xmlData();
    tell(FileEventLibrary::XML_LOADED_EVENT);
}

void DataLayer::onNoEmptyMap(Event& event) {
    if (event.target == _emptyMapLoader) tell(FileEventLibrary::SERVER_ERROR);
}

void DataLayer::loadMapData(const std::string& fileName, int) {
    if (!_mapOperations.changeDataPath(fileName)) return initializeMapData();
    mMapData = _mapOperations.xmlData();
    tell(FileEventLibrary::XML_LOADED_EVENT);
}

void DataLayer::saveMapData(int previousLevelId, const std::string&, const std::string& fileName) {
    StorageOperations file(fileName);
    file.setXmlData(mMapData);
    if (!file.xmlSave()) return tell(FileEventLibrary::SERVER_ERROR);
    const std::string previous = "editor_" + std::to_string(previousLevelId) + ".xml";
    if (previous != fileName) StorageOperations(previous).deleteCurrentFile();
    tell(FileEventLibrary::MAP_SAVED_EVENT);
}
