// The half of DataLayer that brings the documents of levels in and out.

#include "engine/file_event_library.h"
#include "engine/orvo_event_listener.h"
#include "platform/log.h"
#include "player/data_layer.h"
#include "player/data_loader.h"
#include "player/saved_game.h"

#include <algorithm>

namespace {

std::string levelFile(int levelId) {
    return "editor_" + std::to_string(levelId) + ".xml";
}

}  // namespace

void DataLayer::initializeMapData() {
    const auto loader = make<DataLoader>("data/map/emptyMap.xml");
    // Set before startLoading, since both listeners compare the event's target with it and the
    // answer may come at once.
    _emptyMapLoader = loader;
    OrvoEventListener::addEventListener(loader.get(), Event::COMPLETE, on<&DataLayer::onEmptyMap>(this));
    OrvoEventListener::addEventListener(loader.get(), Event::ERROR, on<&DataLayer::onNoEmptyMap>(this));
    loader->startLoading();
}

void DataLayer::onEmptyMap(Event& event) {
    // A further initializeMapData replaces _emptyMapLoader; the answer of the earlier loader no
    // longer matches then and can't overwrite mMapData.
    if (event.target != _emptyMapLoader) return;
    mMapData = as<DataLoader>(_emptyMapLoader)->xmlData();
    tell(FileEventLibrary::XML_LOADED_EVENT);
}

void DataLayer::onNoEmptyMap(Event& event) {
    if (event.target == _emptyMapLoader) tell(FileEventLibrary::SERVER_ERROR);
}

void DataLayer::loadMapData(const std::string& fileName, int) {
    std::string unreadable;
    // Three outcomes: a level that was read is copied, so edits of mMapData don't reach the
    // document in _mapOperations; a failure that leaves unreadable empty falls back to the empty
    // map; a failure with a text is logged and told as an error.
    if (_mapOperations.changeDataPath(fileName, &unreadable)) {
        mMapData = _mapOperations.xmlData().copy();
        return tell(FileEventLibrary::XML_LOADED_EVENT);
    }
    if (unreadable.empty()) return initializeMapData();
    Log::error("level", unreadable);
    tell(FileEventLibrary::SERVER_ERROR);
}

// The old file goes last: whenever the game is killed, the progress names a level that is there.
void DataLayer::saveMapData(int previousLevelId, const std::string&, const std::string& fileName) {
    StorageOperations level(fileName);
    level.setXmlData(mMapData.copy());
    level.xmlSave([this, previousLevelId, fileName](bool isWritten) {
        if (!isWritten) return keepOldLevel(previousLevelId);
        const std::string previous = levelFile(previousLevelId);
        saveLocalData([previous, fileName](bool isSaved) {
            // A level saved under its old name, such as id 7 into editor_7.xml, must not delete
            // the file just written.
            if (isSaved && previous != fileName) StorageOperations(previous).deleteCurrentFile();
        });
        // Told once the level's file is written; the result of saveLocalData only decides whether
        // the old file goes.
        tell(FileEventLibrary::MAP_SAVED_EVENT);
    });
}

// The slot names the old level again.
void DataLayer::keepOldLevel(int levelId) {
    SavedGame& game = SavedGame::getInstance();
    std::vector<int> ids = game.getCustomMapPosition();
    // Undoes saveCustomMapPosition: with the slots 5, 1200000000, -1, the new id 1200000000 and
    // the old level 7, the shelf is 5, 7, -1 again.
    std::ranges::replace(ids, game.getMapData().newGeneratedLevelID, levelId);
    game.setCustomMapPosition(std::move(ids));
    saveLocalData({});
    tell(FileEventLibrary::SERVER_ERROR);
}
