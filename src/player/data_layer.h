#pragma once

#include "platform/event.h"
#include "player/storage_operations.h"

#include <string>

// The player's data between the game, this machine and the game server: the progress, and the
// document of the level of the moment.
class DataLayer final : public Object {
public:
    static DataLayer& getInstance();

    // Tells "xml_loaded" when the progress is there, and whenever a level document has come
    // into mMapData. Other events: FileEventLibrary.
    EventDispatcher mEventDispatcher;

    // Reads the progress of an earlier run, or begins that of a new player.
    void load();
    // To be called after every change of the progress. It costs the frame next to nothing.
    void save();

    // Starts anew, but for the settings. A button may name it.
    void localDataReset();

    // The document of the level that is about to be played or edited, or was saved last.
    Xml mMapData;
    // An empty level.
    void initializeMapData();
    // A level that the player has built: "editor_ID.xml"; an empty one when there is none.
    void loadMapData(const std::string& fileName, int levelId);
    // Stores mMapData, in place of the level with the previous id (-1: there is none). Tells
    // "map_saved".
    void saveMapData(int previousLevelId, const std::string& levelName, const std::string& fileName);

private:
    DataLayer() = default;
    void tell(const char* event) { mEventDispatcher.dispatchEvent(event); }
    void onEmptyMap(Event& event);
    void onNoEmptyMap(Event& event);

    StorageOperations _mapOperations{"mapData.xml"};
    Ref<Object> _emptyMapLoader;
};
