// The part of DataLayer that brings the documents of levels in and out.

#include "engine/file_event_library.h"
#include "engine/orvo_event_listener.h"
#include "platform/log.h"
#include "player/data_loader.h"
#include "player/saved_game.h"
#include "server/data_layer.h"
#include "server/journal.h"
#include "server/level_loader.h"
#include "server/login.h"
#include "social/social_network.h"

#include <algorithm>

namespace {

bool holds(const LevelLoader::Levels& levels, int levelId) {
    return std::ranges::find(levels, levelId, &CustomLevelData::levelID) != levels.end();
}

constexpr size_t MOST_BYTES = 1 << 20;  // of a level that others have built

}  // namespace

// Only the last level that is asked for counts: an earlier one that comes late would be saved in its slot.
std::function<void()> DataLayer::unlessItIsLate(std::string LevelLoader::*level) {
    _emptyMapLoader = nullptr;
    return [this, asked = ++_levelsAsked, level] {
        if (asked == _levelsAsked) takeLevel(LevelLoader::getInstance().*level);
    };
}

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

// Signed in, the server's copy of a level counts. One that never got there is still here.
void DataLayer::loadMapData(const std::string& fileName, int levelId) {
    const auto take = unlessItIsLate(&LevelLoader::mCurrentCustomLevelData);
    std::string unreadable;
    const bool isHere = _mapOperations.changeDataPath(fileName, &unreadable);
    LevelLoader& levels = LevelLoader::getInstance();
    if (Login::getInstance().isConnected() && levels.hasOwnLevel(levelId))
        return levels.loadCustomLevelData(take, levelId);
    if (isHere) {
        mMapData = _mapOperations.xmlData().copy();
        return tell(FileEventLibrary::XML_LOADED_EVENT);
    }
    if (unreadable.empty()) return initializeMapData();
    Log::error("level", unreadable);
    tell(FileEventLibrary::SERVER_ERROR);
}

// Only from the lists that the player can see: the player's own, the visited friend's, or those
// that the friend has rated last.
void DataLayer::loadFriendsMapData(const std::string& ownerId, uint32_t levelId) {
    LevelLoader& levels = LevelLoader::getInstance();
    const int id = int(levelId);
    const User* player = SocialNetwork::currentPlayer();
    if (player && player->id == ownerId) {
        if (!levels.hasOwnLevel(id)) return tell(FileEventLibrary::SERVER_ERROR);
        return levels.loadCustomLevelData(unlessItIsLate(&LevelLoader::mCurrentCustomLevelData), id);
    }
    const bool isFriend = ownerId == levels.mCurrentFriendID;
    if (!holds(isFriend ? levels.mFriendsLevels : levels.mFriendsLastRatedLevels, id))
        return tell(FileEventLibrary::SERVER_ERROR);
    levels.loadFriendsLevelData(unlessItIsLate(&LevelLoader::mCurrentFriendsLevelData), id, ownerId);
}

// What isn't a level leaves the one that is there: a save would put it into the wrong slot.
void DataLayer::takeLevel(const std::string& text) {
    const Xml document = text.size() <= MOST_BYTES ? Xml::parse(text) : Xml();
    if (isLevel(document)) mMapData = document;
    tell(isLevel(document) ? FileEventLibrary::XML_LOADED_EVENT : FileEventLibrary::SERVER_ERROR);
}

// First here, then on the game server. The old file goes last: whenever the game is killed, the
// progress names a level that is there.
void DataLayer::saveMapData(int previousLevelId, const std::string& levelName, const std::string& fileName) {
    StorageOperations level(fileName);
    level.setXmlData(mMapData.copy());
    const auto onStored = [this, previousLevelId, fileName] { replaceLevel(previousLevelId, fileName); };
    level.xmlSave([=, this, text = mMapData.toText()](bool isWritten) {
        if (!isWritten) return keepOldLevel(previousLevelId);
        if (!Login::getInstance().isConnected()) {
            noteBuiltAlone(previousLevelId, levelName);
            return onStored();
        }
        LevelLoader::getInstance().saveCustomLevelData(
            [=, this] {
                const LevelLoader& levels = LevelLoader::getInstance();
                const bool isStored = levels.isCustomMapCompleted && levels.isVectorOfPositionCompleted;
                isStored ? onStored() : keepOldLevel(previousLevelId);
            },
            previousLevelId, levelName, text);
    });
}

// The next sign-in brings it to the server.
void DataLayer::noteBuiltAlone(int previousLevelId, const std::string& levelName) {
    const SavedGame& game = SavedGame::getInstance();
    Journal& journal = Journal::getInstance();
    journal.add({.kind = Journal::STORE_LEVEL,
                 .about = levelName,
                 .level = game.getMapData().newGeneratedLevelID,
                 .slot = game.getClickedSlotIndex() - 1,
                 .replaced = journal.replaceLevel(previousLevelId)});
}

void DataLayer::replaceLevel(int previousLevelId, const std::string& fileName) {
    SavedGame::getInstance().setHasMap(true);
    saveLocalData([previousLevelId, fileName](bool isSaved) {
        const std::string previous = levelFile(previousLevelId);
        const std::vector<int> ids = SavedGame::getInstance().getCustomMapPosition();
        const bool isTakenAnew = std::ranges::find(ids, previousLevelId) != ids.end();
        if (isSaved && previous != fileName && !isTakenAnew) StorageOperations(previous).deleteCurrentFile();
    });
    tell(FileEventLibrary::MAP_SAVED_EVENT);
}

// The slot names the old level again.
void DataLayer::keepOldLevel(int levelId) {
    SavedGame& game = SavedGame::getInstance();
    std::vector<int> ids = game.getCustomMapPosition();
    std::ranges::replace(ids, game.getMapData().newGeneratedLevelID, levelId);
    game.setCustomMapPosition(std::move(ids));
    saveLocalData({});
    tell(FileEventLibrary::SERVER_ERROR);
}
