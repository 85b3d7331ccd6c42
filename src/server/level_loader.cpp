#include "server/level_loader.h"

#include "economy/heart_system.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "platform/loop.h"
#include "player/saved_game.h"
#include "server/data_layer.h"
#include "server/hearts_transfer.h"
#include "server/journal.h"
#include "server/login.h"
#include "server/server_comm.h"
#include "server/server_transfer_manager.h"
#include "server/shared_constants.h"
#include "social/from_friends.h"
#include "social/social_network.h"

namespace {

constexpr const char* FRIEND_LEVELS = "friend_levels";
constexpr const char* LEVEL_IS_GONE =
    "Exception 'exceptions.ServerException' occurred: Level must exist prior being modified";

void tell(const char* event) {
    DataLayer::getInstance().mEventDispatcher.dispatchEvent(event);
}

// Levels stored for challenges stand among the others on the server, and in no list.
LevelLoader::Levels builtLevels(const std::vector<CustomLevel>& levels,
                                const std::function<std::string(size_t place)>& owner) {
    LevelLoader::Levels built;
    for (size_t i = 0; i < levels.size(); ++i) {
        const CustomLevel& level = levels[i];
        if (level.clientDefinedValue != int(SharedConstants::PLAYER_DATA_CATEGORY)) continue;
        built.push_back({.levelID = level.levelId,
                         .levelName = FromFriends::cutName(level.levelName),
                         .ownerID = owner(i),
                         .numDownloads = unsigned(level.numDownloads),
                         .numRating = unsigned(level.numRatings),
                         .sumRating = unsigned(level.sumRatings),
                         .isRatable = level.isRatable == SharedConstants::var_True});
    }
    return built;
}

void keepWhatCanBeShown(LevelLoader::Levels& levels) {
    levels.resize(std::min(levels.size(), FromFriends::MOST_RECORDS));
}

CustomLevelData* find(LevelLoader::Levels& levels, const std::string& ownerId, int levelId) {
    const auto found = std::ranges::find_if(levels, [&](const CustomLevelData& level) {
        return level.levelID == levelId && level.ownerID == ownerId;
    });
    return found == levels.end() ? nullptr : &*found;
}

bool isGone(std::string error, int levelId) {
    const std::string quote = "'" + std::to_string(levelId) + "' ";
    const size_t place = error.find(quote);
    return place != error.npos && error.erase(place, quote.size()) == LEVEL_IS_GONE;
}

}  // namespace

// Of whoever is signed in, while the server may not have heard of them.
std::vector<LevelLoader::Rating> LevelLoader::openRatings() {
    std::vector<Rating> open;
    const std::string& player = Login::getInstance().mUserName;
    for (const auto& errand : Journal::getInstance().errandsOf(player, Journal::RATE_LEVEL))
        open.push_back({errand.about, errand.level, errand.amount});
    return open;
}

LevelLoader& LevelLoader::getInstance() {
    static LevelLoader instance;
    return instance;
}

void LevelLoader::loadCustomLevels(std::function<void(bool ok)> done) {
    settleRatings();
    const auto ok = std::make_shared<bool>(true);
    ServerTransferManager::getInstance().joinOrSend(
        [=, this](ServerOperations& packet) {
            packet.getCustomLevels([=, this](const CommandResult& result) {
                Login::report(result);
                *ok &= !result.hasFailed();
                const auto* answer = result.as<GetCustomLevelsResponse>();
                if (!answer) return;
                mLevels = builtLevels(answer->levels, [](size_t) { return Login::getInstance().mUserName; });
            });
            packet.getVector(VECTOR_LEVEL_IDS_POSITION, [=, this](const CommandResult& result) {
                Login::getInstance().manageError(result, VECTOR_LEVEL_IDS_POSITION);
                *ok &= !result.hasFailed();
                const auto* answer = result.as<GetVectorResponse>();
                if (!answer) return;
                // A level that never came, or has gone since, leaves its slot free.
                std::vector<int> slots;
                for (const ServerValue& id : answer->values)
                    slots.push_back(hasOwnLevel(id.integer()) ? id.integer() : MapData::EMPTY);
                SavedGame::getInstance().setCustomMapPosition(std::move(slots));
            });
        },
        [=](const PacketResult& packet) {
            if (done) done(*ok && packet.ok);
        });
}

// Asks whether the ratings that had no answer have arrived.
void LevelLoader::settleRatings() {
    const std::vector<Rating> open = openRatings();
    if (open.empty()) return;
    std::vector<LevelKey> levels;
    for (const Rating& rating : open) levels.push_back({rating.ownerId, rating.levelId});
    const auto isRated = std::make_shared<std::vector<int>>();
    const auto settle = [=, this] {
        const DataLayer::Together together;  // the hearts, and that it is settled
        for (size_t i = 0; i < std::min(open.size(), isRated->size()); ++i) {
            Journal::getInstance().remove(Journal::RATE_LEVEL, open[i].ownerId, open[i].levelId);
            (*isRated)[i] ? onLevelRated(open[i]) : rate(open[i], {});
        }
    };
    ServerTransferManager::getInstance().joinOrSend(
        [&](ServerOperations& packet) {
            packet.getIsRatedLevels(levels, [=](const CommandResult& result) {
                const auto* answer = result.as<GetIsRatedLevelsCmdResponse>();
                if (answer) isRated->assign(answer->wasRatedList.begin(), answer->wasRatedList.end());
            });
        },
        // After the progress has been taken over, to which the hearts are added.
        [=](const PacketResult&) { Loop::post(settle); });
}

// The shelf changes once the document is there: it never names a level that was refused.
void LevelLoader::saveCustomLevelData(PacketStatus status, int replacedId, const std::string& name,
                                      const std::string& document) {
    const int id = SavedGame::getInstance().getMapData().newGeneratedLevelID;
    const auto packet = ServerComm::getInstance().startTransaction([=, this](const PacketResult& result) {
        if (!result.isCarriedOut) return status(result);
        listOwnLevel(id, name);
        saveSlots(status, id, replacedId);
    });
    packet->setCustomLevelData(id, name, SharedConstants::PLAYER_DATA_CATEGORY, document, Login::report);
    packet->commit();
}

void LevelLoader::saveSlots(PacketStatus status, int levelId, int replacedId) {
    const auto packet = ServerComm::getInstance().startTransaction([=, this](const PacketResult& result) {
        if (result.isCarriedOut) {
            removeOwnLevels(Journal::getInstance().replaceLevel(replacedId));
        } else if (result.isAnswered) {
            removeOwnLevels({levelId});
        }
        status(result);
    });
    packet->setIntVector(VECTOR_LEVEL_IDS_POSITION, SavedGame::getInstance().getCustomMapPosition(),
                         Login::report);
    packet->commit();
}

bool LevelLoader::holds(const Levels& levels, int levelId) {
    return std::ranges::find(levels, levelId, &CustomLevelData::levelID) != levels.end();
}

void LevelLoader::listOwnLevel(int levelId, const std::string& name) {
    const std::string& owner = Login::getInstance().mUserName;
    if (CustomLevelData* level = find(mLevels, owner, levelId)) {
        level->levelName = name;
    } else {
        mLevels.push_back({.levelID = levelId, .levelName = name, .ownerID = owner});
    }
}

void LevelLoader::removeOwnLevels(const std::vector<int>& ids) {
    for (const int id : ids)
        if (std::erase_if(mLevels, [id](const CustomLevelData& level) { return level.levelID == id; }))
            ServerComm::getInstance().deleteCustomSavedLevel(id, Login::report);
}

void LevelLoader::loadCustomLevelData(Done done, int levelId) {
    ServerComm::getInstance().getCustomLevelData(levelId, [=, this](const CommandResult& result) {
        Login::report(result);
        const auto* answer = result.as<GetCustomLevelDataResponse>();
        mCurrentCustomLevelData = answer ? answer->data : "";
        done();
    });
}

void LevelLoader::loadFriendsLevelData(Done done, int levelId, const std::string& ownerId) {
    ServerComm::getInstance().getFriendsLevel(ownerId, levelId, [=, this](const CommandResult& result) {
        Login::report(result);
        const auto* answer = result.as<GetFriendsLevelResponse>();
        mCurrentFriendsLevelData = answer ? answer->data : "";
        done();
    });
}

// An answer for a friend who was left meanwhile comes too late.
void LevelLoader::loadFriendsMaps(const std::string& friendId) {
    mCurrentFriendID = friendId;
    mFriendsLevels.clear();
    mFriendsLastRatedLevels.clear();
    ServerComm& server = ServerComm::getInstance();
    server.getFriendsLevels(friendId, FRIEND_LEVELS, [=, this](const CommandResult& result) {
        if (friendId != mCurrentFriendID) return;
        Login::report(result);
        const auto* answer = result.as<GetFriendsLevelsResponse>();
        if (answer) mFriendsLevels = builtLevels(answer->Levels, [&](size_t) { return friendId; });
        keepWhatCanBeShown(mFriendsLevels);
        tell(answer ? FileEventLibrary::FRIEND_LEVELS_LOADED : FileEventLibrary::SERVER_ERROR);
    });
    server.getLastPlayedCustomLevels(friendId, [=, this](const CommandResult& result) {
        if (friendId != mCurrentFriendID) return;
        Login::report(result);
        const auto* answer = result.as<GetLastPlayedCustomLevelsResponse>();
        if (answer) {
            const auto& owners = answer->levelOwnerIds;
            mFriendsLastRatedLevels = builtLevels(
                answer->levels, [&](size_t place) { return place < owners.size() ? owners[place] : ""; });
            keepWhatCanBeShown(mFriendsLastRatedLevels);
        }
        tell(answer ? FileEventLibrary::FRIEND_LAST_RATED_LEVELS_LOADED : FileEventLibrary::SERVER_ERROR);
    });
}

void LevelLoader::setLevelRating(const std::string& ownerId, int levelId, int rating, Done done) {
    const auto stillWaits = Login::getInstance().waitWhileConnected(done);
    rate({ownerId, levelId, rating}, [=](const CommandResult& result) {
        if (!result.ok && !isGone(result.error, levelId)) Login::getInstance().manageError(result, ownerId);
        if (stillWaits()) done();
    });
}

void LevelLoader::rate(const Rating& rating, CommandStatus status) {
    const auto forget = [rating] {
        Journal::getInstance().remove(Journal::RATE_LEVEL, rating.ownerId, rating.levelId);
    };
    forget();  // an earlier one of the same level
    Journal::getInstance().add({.kind = Journal::RATE_LEVEL,
                                .about = rating.ownerId,
                                .amount = rating.hearts,
                                .level = rating.levelId});
    DataLayer::getInstance().save();
    if (!Login::getInstance().isConnected()) return;  // the next sign-in settles it
    ServerComm::getInstance().setLevelRating(rating.ownerId, rating.levelId, rating.hearts,
                                             [=, this](const CommandResult& result) {
                                                 const DataLayer::Together together;
                                                 if (result.isAnswered && !result.isRefusedForNow()) forget();
                                                 if (result.ok) onLevelRated(rating);
                                                 if (status) status(result);
                                             });
}

void LevelLoader::onLevelRated(const Rating& rating) {
    for (Levels* levels : {&mFriendsLevels, &mFriendsLastRatedLevels, &_topWeekly}) {
        CustomLevelData* level = find(*levels, rating.ownerId, rating.levelId);
        if (!level) continue;
        level->isRatable = false;
        ++level->numRating;
        level->sumRating += unsigned(rating.hearts);
    }
    if (GombleEngine::sHeartSystem) GombleEngine::sHeartSystem->addHearts(1);
    DataLayer::getInstance().save();
    HeartsTransfer::getInstance().sendHearts(rating.ownerId, rating.hearts);
    tell(LEVEL_RATED);
}

bool LevelLoader::isFriendLevelRatable(const std::string& ownerId, int levelId) {
    const CustomLevelData* level = find(mFriendsLevels, ownerId, levelId);
    if (!level) level = find(mFriendsLastRatedLevels, ownerId, levelId);
    return level && level->isRatable;
}

void LevelLoader::addTopWeeklydCustomLevel(const CustomLevelData& level) {
    if (!find(_topWeekly, level.ownerID, level.levelID)) _topWeekly.push_back(level);
}

CustomLevelData* LevelLoader::getTopWeeklyLevelData(const std::string& ownerId, int levelId) {
    return find(_topWeekly, ownerId, levelId);
}

bool LevelLoader::isTopWeeklyLevelRatable(const std::string& ownerId, int levelId) {
    const User* player = SocialNetwork::currentPlayer();
    if (player && player->id == ownerId) return false;
    const CustomLevelData* level = getTopWeeklyLevelData(ownerId, levelId);
    return level && level->isRatable;
}
