#pragma once

#include "platform/event.h"
#include "player/storage_operations.h"

#include <string>

// The player's data between the game, this machine and the game server: the progress, and the
// document of the level of the moment.
class DataLayer final : public Object {
public:
    static constexpr const char* PROGRESS_FILE = "personalData.xml";

    static DataLayer& getInstance();

    // Tells "xml_loaded" when the progress is there, and whenever a level document has come
    // into mMapData. Other events: FileEventLibrary.
    EventDispatcher mEventDispatcher;

    // Reads the progress of an earlier run, or begins that of a new player. A file that is
    // there and can't be read raises Event::ERROR instead, after its log line: who began anew
    // would write over it.
    void load();
    // To be called after every change of the progress. The file is written while the game
    // goes on; "xml_saved" tells when it is on the disk.
    void save();

    // Starts anew, but for the settings.
    void localDataReset();

    // The progress file as it was read or saved last. SavedGame knows better.
    Xml mPersonalData;

    // The document of the level that is about to be played or edited, or was saved last.
    Xml mMapData;
    // An empty level.
    void initializeMapData();
    // A level that the player has built: "editor_ID.xml"; an empty one when there is none.
    void loadMapData(const std::string& fileName, int levelId);
    // A level that another player shares. Tells "server_error" when there is none, also offline.
    void loadFriendsMapData(const std::string& ownerId, uint32_t levelId);
    // Stores mMapData, in place of the level with the previous id (-1: there is none), and the
    // progress, which names it. Tells "map_saved", or "server_error" when the old one stays.
    void saveMapData(int previousLevelId, const std::string& levelName, const std::string& fileName);

    // Ends a load that has asked the player whose progress counts.
    void continueServerLoad();

private:
    DataLayer() = default;
    void tell(const char* event) { mEventDispatcher.dispatchEvent(event); }
    void initializePersonalData();
    void saveLocalData(Storage::Done done);
    void keepOldLevel(int levelId);
    void onEmptyMap(Event& event);
    void onNoEmptyMap(Event& event);

    StorageOperations _personalOperations{PROGRESS_FILE};
    StorageOperations _mapOperations{"mapData.xml"};
    Ref<Object> _emptyMapLoader;
};
