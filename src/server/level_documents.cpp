// The part of DataLayer that brings the documents of levels in and out.

#include "engine/file_event_library.h"
#include "engine/orvo_event_listener.h"
#include "engine/visit.h"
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

constexpr size_t MOST_BYTES = 1 << 20;  // of a level that others have built

void noteBuilt(Journal::Errand level, std::vector<int> replaced, int packet) {
    level.replaced = std::move(replaced);
    level.packet = packet;
    Journal::getInstance().add(std::move(level));
}

// Until the server has answered, the journal holds the level, too: its author may leave, or the line may go.
// Who has gone on without an answer keeps the level, whatever the server says of it later.
void storeNow(const Journal::Errand& built, int previousLevelId, const std::string& document,
              const std::function<void(bool isKept)>& onEnd) {
    const auto stillWaits = Login::getInstance().waitWhileConnected([=] { onEnd(true); });
    const auto onAnswer = [=, signIn = Login::getInstance().signIns()](const PacketResult& result) {
        Login& login = Login::getInstance();
        if (signIn != login.signIns()) return;  // the next one has looked for it
        if (!result.isAnswered) login.onConnectionLost();
        const bool isAwaited = stillWaits();
        if (result.isCarriedOut || (result.isAnswered && isAwaited))
            Journal::getInstance().remove(Journal::STORE_LEVEL, built.about, built.level);
        if (isAwaited) onEnd(result.isCarriedOut || !result.isAnswered);
    };
    LevelLoader::getInstance().saveCustomLevelData(onAnswer, previousLevelId, built.about, document);
}

}  // namespace

// Only the last level that is asked for counts, for who still waits: an earlier one that comes late would be
// saved in its slot.
std::function<void()> DataLayer::unlessItIsLate(std::string LevelLoader::*level) {
    _emptyMapLoader = nullptr;
    return Visit::answer([this, asked = ++_levelsAsked, level] {
        if (asked == _levelsAsked) takeLevel(LevelLoader::getInstance().*level);
    });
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
    if (!LevelLoader::holds(isFriend ? levels.mFriendsLevels : levels.mFriendsLastRatedLevels, id))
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
    const SavedGame& game = SavedGame::getInstance();
    const Journal::Errand built{.kind = Journal::STORE_LEVEL,
                                .about = levelName,
                                .level = game.getMapData().newGeneratedLevelID,
                                .slot = game.getClickedSlotIndex() - 1};
    const auto onEnd = [=, this](bool isKept) {
        isKept ? replaceLevel(previousLevelId, fileName) : keepOldLevel(built.level, previousLevelId);
    };
    StorageOperations level(fileName);
    level.setXmlData(mMapData.copy());
    level.xmlSave([=, this, document = mMapData.toText()](bool isWritten) {
        if (!isWritten) return onEnd(false);
        if (Login::getInstance().isConnected()) {
            noteBuilt(built, Journal::getInstance().versionsOf(previousLevelId), Journal::BY_ITSELF);
            saveHere();
            return storeNow(built, previousLevelId, document, onEnd);
        }
        noteBuilt(built, Journal::getInstance().replaceLevel(previousLevelId), 0);
        onEnd(true);
    });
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
void DataLayer::keepOldLevel(int newLevelId, int levelId) {
    SavedGame& game = SavedGame::getInstance();
    std::vector<int> ids = game.getCustomMapPosition();
    std::ranges::replace(ids, newLevelId, levelId);
    game.setCustomMapPosition(std::move(ids));
    saveLocalData({});
    tell(FileEventLibrary::MAP_NOT_SAVED_EVENT);
    tell(FileEventLibrary::SERVER_ERROR);
}
