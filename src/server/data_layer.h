#pragma once

#include "platform/event.h"
#include "player/storage_operations.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class LevelLoader;

// The player's data between the game, this machine and the game server: the progress, and the
// document of the level of the moment.
class DataLayer final : public Object {
public:
    static constexpr const char* PROGRESS_FILE = "personalData.xml";

    // Told while the progress loads: the player has to say whether that of somebody else may go, and calls
    // continueServerLoad; another player takes over; only half of the server's copy has come, and the game
    // goes on alone.
    static constexpr const char* PROGRESS_AT_RISK = "progress_at_risk";
    static constexpr const char* PLAYER_CHANGES = "player_changes";
    static constexpr const char* GOES_ON_ALONE = "goes_on_alone";

    static DataLayer& getInstance();

    // Tells "xml_loaded" when the progress is there, and whenever a level document has come
    // into mMapData. Other events: FileEventLibrary.
    EventDispatcher mEventDispatcher;

    // Reads the progress of an earlier run, or begins that of a new player. A file that is
    // there and can't be read raises Event::ERROR instead, after its log line: who began anew
    // would write over it.
    // Signed in, the game server's copy comes, and what was won or spent here since it last heard from this
    // machine is added to it. The first load of a run counts as a start of the game, later ones don't.
    void load(bool isFirst = true);
    void continueServerLoad();
    // Whether the progress of who is signed in would take the place of another one.
    bool isDifferentUser() const;

    // To be called after every change of the progress. The file is written while the game
    // goes on; "xml_saved" tells when it is on the disk, and again when the game server has
    // heard of everything.
    void save();
    void saveHere();  // without a word to the game server
    // What belongs together is saved together: while one of these lives, saves wait, and the end of the
    // outermost one brings them all in one.
    class Together {
    public:
        Together() { ++getInstance()._together; }
        ~Together();
        Together(const Together&) = delete;
        Together& operator=(const Together&) = delete;
    };
    // Asks the game server for presents, hearts, helpers and challenges. Tells
    // "social_data_loaded" when all are there.
    void socialTransfertFromServer();

    // Starts anew, but for the settings, as the player who is signed in.
    void localDataReset();

    // The progress file as it was read or saved last. SavedGame knows better.
    Xml mPersonalData;

    // The document of the level that is about to be played or edited, or was saved last.
    Xml mMapData;
    // Whether there is anything to play with in a document.
    static bool isLevel(const Xml& document) { return bool(document.child("Entity")); }
    // An empty level.
    void initializeMapData();
    // A level that the player has built: "editor_ID.xml"; an empty one when there is none.
    void loadMapData(const std::string& fileName, int levelId);
    // A level that another player shares. Tells "server_error" when there is none, also offline.
    void loadFriendsMapData(const std::string& ownerId, uint32_t levelId);
    // Stores mMapData, in place of the level with the previous id (-1: there is none), and the
    // progress, which names it. Tells "map_saved", or "map_not_saved" when the old one stays.
    void saveMapData(int previousLevelId, const std::string& levelName, const std::string& fileName);

private:
    DataLayer() = default;
    void tell(const char* event) { mEventDispatcher.dispatchEvent(event); }
    void initializePersonalData();
    struct Here;
    void countStart();
    void transferDataFromServer();
    void onServerDataLoaded(bool isComplete);
    void addWhatIsHere(Here& here);
    void saveLocalData(Storage::Done done);
    std::function<void()> unlessItIsLate(std::string LevelLoader::*level);
    void takeLevel(const std::string& text);
    void replaceLevel(int previousLevelId, const std::string& fileName);
    void keepOldLevel(int newLevelId, int levelId);
    void onEmptyMap(Event& event);
    void onNoEmptyMap(Event& event);

    bool _isStart = false;               // and the player hasn't been counted yet
    std::vector<std::string> _oldFiles;  // of levels, until a progress without them is saved
    int _together = 0;                   // how many of them live
    bool _isSaveDue = false;             // at the end of the outermost
    StorageOperations _personalOperations{PROGRESS_FILE};
    std::shared_ptr<Here> _here;  // while the server's copy comes: that of this machine
    StorageOperations _mapOperations{"mapData.xml"};
    Ref<Object> _emptyMapLoader;
    int _levelsAsked = 0;
};
