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
    std::string unreadable;
    const bool isHere = _mapOperations.changeDataPath(fileName, &unreadable);
    LevelLoader& levels = LevelLoader::getInstance();
    if (Login::getInstance().isConnected() && holds(levels.mLevels, levelId)) {
        return levels.loadCustomLevelData(
            [this] { takeLevel(LevelLoader::getInstance().mCurrentCustomLevelData); }, levelId);
    }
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
        if (!holds(levels.mLevels, id)) return tell(FileEventLibrary::SERVER_ERROR);
        return levels.loadCustomLevelData(
            [this] { takeLevel(LevelLoader::getInstance().mCurrentCustomLevelData); }, id);
    }
    const bool isFriend = ownerId == levels.mCurrentFriendID;
    if (!holds(isFriend ? levels.mFriendsLevels : levels.mFriendsLastRatedLevels, id))
        return tell(FileEventLibrary::SERVER_ERROR);
    levels.loadFriendsLevelData([this] { takeLevel(LevelLoader::getInstance().mCurrentFriendsLevelData); },
                                id, ownerId);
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

// The next sign-in brings it to the server. What it replaces there is the last level that the server has
// seen.
void DataLayer::noteBuiltAlone(int previousLevelId, const std::string& levelName) {
    const SavedGame& game = SavedGame::getInstance();
    Journal& journal = Journal::getInstance();
    const std::string& player = game.getUsername();
    std::vector<Journal::Errand> built = journal.errandsOf(player, Journal::STORE_LEVEL);
    int replaced = previousLevelId;
    std::erase_if(built, [&](const Journal::Errand& level) {
        const bool isIt = previousLevelId != MapData::EMPTY && level.amount == previousLevelId;
        if (isIt) replaced = level.replaced;
        return isIt;
    });
    built.push_back({.kind = Journal::STORE_LEVEL,
                     .player = player,
                     .about = levelName,
                     .amount = game.getMapData().newGeneratedLevelID,
                     .slot = game.getClickedSlotIndex() - 1,
                     .replaced = replaced});
    journal.replace(player, Journal::STORE_LEVEL, std::move(built));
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
