/*
 * Loads the challenges to the player from eight lists on the server, where one place in all of
 * them makes one challenge, and takes settled ones out again. New challenges go into the journal,
 * to be sent from there. A removal is noted in the journal, queued in _resignations and carried
 * out by rewriteLists, writeLists and onRewritten, which then starts the next round; _isRewriting
 * keeps this to one round at a time. The journal's note hides a challenge for as long as the
 * server still names it. Challengers learn of resigned levels through a further list and delete
 * them.
 */
#include "server/challenge_transfer.h"

#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "platform/log.h"
#include "platform/loop.h"
#include "platform/storage.h"
#include "play/challenge_manager.h"
#include "server/challenge_lists.h"
#include "server/data_layer.h"
#include "server/login.h"
#include "server/server_comm.h"
#include "server/server_transfer_manager.h"
#include "server/shared_constants.h"
#include "server/stamps.h"
#include "social/from_friends.h"

using namespace ChallengeLists;

namespace {

// Stands with the challenger: removeFromLists adds to a friend's list, while loadChallengeLevels
// and deleteResignedMaps work on the player's own.
constexpr const char* MAP_RESIGNED = "map_resigned";

constexpr double LIFETIME = 2 * GombleEngine::ONE_DAY;
constexpr size_t MOST_BYTES = 1 << 20;  // of a level

// Reads a list; one that doesn't exist yet is empty. Anything else that goes wrong is noted.
template <class Take>
void readList(ServerOperations& packet, const char* name, const std::shared_ptr<bool>& isComplete,
              Take take) {
    packet.getVector(name, [=](const CommandResult& result) {
        Login::getInstance().manageError(result, name);
        const auto* answer = result.as<GetVectorResponse>();
        // A missing list doesn't call take, so the target keeps what it held. One real failure
        // makes isComplete false for the whole group, and later successes can't raise it again.
        if (answer) take(answer->values);
        *isComplete &= answer || result.isMissingData();
    });
}

template <class Lists>
void readLists(ServerOperations& packet, const std::shared_ptr<bool>& isComplete,
               const std::shared_ptr<Lists>& lists) {
    for (size_t i = 0; i < lists->size(); ++i) {
        readList(packet, LISTS[i].name, isComplete,
                 [lists, i](const std::vector<ServerValue>& values) { (*lists)[i] = values; });
    }
}

std::vector<int> integers(const std::vector<ServerValue>& values) {
    std::vector<int> numbers;
    for (const ServerValue& value : values) numbers.push_back(value.integer());
    return numbers;
}

// How many places all lists have: a friend may be writing to them.
template <class Lists>
size_t commonLength(const Lists& lists) {
    // Lists of 5, 5 and 4 values have 4 places in common; the fifth challenge isn't whole yet.
    return std::ranges::min(lists, {}, [](const auto& list) { return list.size(); }).size();
}

}  // namespace

ChallengeTransfer& ChallengeTransfer::getInstance() {
    static ChallengeTransfer instance;
    return instance;
}

void ChallengeTransfer::loadChallengeLevels(Done done) {
    const auto lists = std::make_shared<Lists>();
    const auto isComplete = std::make_shared<bool>(true);
    // The first lambda refers to locals, so it has to run before joinOrSend returns; the second
    // comes later and holds copies. If nothing was asked, done is still called.
    const bool isAsked = ServerTransferManager::getInstance().joinOrSend(
        [&](ServerOperations& packet) {
            readList(packet, MAP_RESIGNED, isComplete,
                     [this](const std::vector<ServerValue>& values) { _resignedMaps = integers(values); });
            readLists(packet, isComplete, lists);
        },
        [=, this](const PacketResult& result) {
            // After a failed read an empty list would look like no challenges at all, so the ones
            // already loaded stay.
            if (result.ok && *isComplete) addChallenges(*lists);
            if (done) done();
        });
    if (!isAsked && done) done();
}

void ChallengeTransfer::addChallenges(const Lists& lists) {
    ChallengeManager* challenges = engine().EngineChallengeManager();
    if (!challenges) return;
    challenges->clearChallenges();
    // Comes before the loop, which may resign expired challenges itself: settleAgain would find
    // those in the journal and send them a second time.
    settleAgain(lists);
    size_t shown = 0, expired = 0;
    for (size_t i = 0; i < commonLength(lists); ++i) {
        // An unreadable time counts as 0 and so as long expired.
        const auto time = double(readStamp(lists[CHALLENGE_TIMESTAMP][i].text()).value_or(0));
        const std::string challenger = lists[CHALLENGER_ID][i].text();
        const int map = lists[MAP_ID][i].integer();
        // Also skips a second entry of the same challenger and level once the first was resigned
        // below.
        if (isSettled(challenger, map)) continue;
        if (GameClock::serverNow() - time >= LIFETIME) {
            // Each resignation makes requests, so one load sends at most MOST_RECORDS of them and
            // leaves the rest to later loads.
            if (expired++ < FromFriends::MOST_RECORDS) resignChallenge({}, challenger, map);
            continue;
        }
        if (shown++ >= FromFriends::MOST_RECORDS) continue;
        challenges->addChallenge({.challengerFacebookID = challenger,
                                  .scoreToBeat = lists[SCORE_TO_BEAT][i].integer(),
                                  .timeChallengeIssued = time,
                                  .mapName = FromFriends::cutName(lists[MAP_NAME][i].text()),
                                  .mapID = map,
                                  .requestID = lists[REQUEST_ID][i].text(),
                                  .storyChapterID = lists[STORY_CHAPTER][i].integer(),
                                  .storyLevelID = lists[STORY_LEVEL][i].integer()});
    }
}

void ChallengeTransfer::saveChallengeLevel(Done done, const std::string& friendId, int score, int mapId,
                                           const std::string& mapName, const std::string& document,
                                           const std::string& requestId, int storyChapter, int storyLevel) {
    // Written before the errand is added, since ChallengeLists reads the document from this file
    // when the errand is sent.
    Storage::write(Journal::challengeFile(mapId), document);
    Journal::getInstance().add({.kind = Journal::SEND_CHALLENGE,
                                .about = friendId,
                                .amount = score,
                                .level = mapId,
                                .name = mapName,
                                .record = {{"requestID", requestId},
                                           {"chapter", std::to_string(storyChapter)},
                                           {"level", std::to_string(storyLevel)}}});
    DataLayer::getInstance().save();
    // Tells that the challenge is in the journal, not that the server has it.
    if (done) Loop::post(done);
}

void ChallengeTransfer::loadChallengeLevelData(Answer answer, int mapId, const std::string& challengerId) {
    ServerComm::getInstance().getFriendsLevel(challengerId, mapId, [=, this](const CommandResult& result) {
        Login::report(result);
        // Cleared first, so that after a failure the level of an earlier call isn't taken for this
        // one.
        mLoadedMapData = {};
        if (const auto* level = result.as<GetFriendsLevelResponse>()) {
            // A text of more than 1048576 bytes isn't parsed at all.
            std::string error = level->data.size() > MOST_BYTES ? "it is too long" : "it is empty";
            const Xml document = level->data.size() > MOST_BYTES ? Xml() : Xml::parse(level->data, &error);
            if (DataLayer::isLevel(document)) mLoadedMapData = document;
            if (!mLoadedMapData) Log::warn("challenge", "its level can't be read: " + error);
        }
        answer(bool(mLoadedMapData));
    });
}

void ChallengeTransfer::resignChallenge(Answer answer, const std::string& challengerId, int mapId) {
    // One note for each pair is enough, but the lists are worked on even if it is there already,
    // since an earlier try may have failed.
    if (!isSettled(challengerId, mapId)) {
        Journal::getInstance().add({.kind = Journal::SETTLE_CHALLENGE,
                                    .about = challengerId,
                                    .level = mapId,
                                    .packet = Journal::BY_ITSELF});
        DataLayer::getInstance().save();
    }
    removeFromLists(std::move(answer), challengerId, mapId);
}

void ChallengeTransfer::removeFromLists(Answer answer, const std::string& challengerId, int mapId) {
    // Queued before rewriteLists looks. A rewrite that is still reading takes this one along when
    // its answer comes; one that is already writing leaves it for the next round.
    _resignations.push_back({challengerId, mapId, std::move(answer)});
    rewriteLists();
    ServerComm::getInstance().addIntVectorValueToFriend(
        challengerId, MAP_RESIGNED, mapId, [challengerId](const CommandResult& result) {
            Login::getInstance().manageError(result, challengerId);
        });
}

bool ChallengeTransfer::isSettled(const std::string& challengerId, int mapId) const {
    return std::ranges::any_of(
        Journal::getInstance().errandsOf(Journal::currentPlayer(), Journal::SETTLE_CHALLENGE),
        [&](const Journal::Errand& one) { return one.about == challengerId && one.level == mapId; });
}

// Those that the server still names: it may not have heard, or was asked before it did.
void ChallengeTransfer::settleAgain(const Lists& lists) {
    // Needs complete lists, since what they don't name is dropped from the journal. With A/7 and
    // B/9 settled and only A/7 still named, A/7 is taken out of the lists again and B/9 is
    // forgotten.
    Journal& journal = Journal::getInstance();
    std::vector<Journal::Errand> settled =
        journal.errandsOf(Journal::currentPlayer(), Journal::SETTLE_CHALLENGE);
    std::erase_if(settled, [&](const Journal::Errand& one) {
        for (size_t i = 0; i < commonLength(lists); ++i)
            if (lists[CHALLENGER_ID][i].text() == one.about && lists[MAP_ID][i].integer() == one.level)
                return false;
        return true;
    });
    for (const Journal::Errand& one : settled) removeFromLists({}, one.about, one.level);
    journal.replace(Journal::currentPlayer(), Journal::SETTLE_CHALLENGE, std::move(settled));
}

// Friends add to these lists at any time, and they can only be written whole: what goes is taken
// out of what stands there now, one rewrite after the other.
void ChallengeTransfer::rewriteLists() {
    if (_isRewriting || _resignations.empty()) return;
    _isRewriting = true;
    const auto lists = std::make_shared<Lists>();
    const auto isComplete = std::make_shared<bool>(true);
    const auto transaction =
        ServerComm::getInstance().startTransaction([=, this](const PacketResult& result) {
            std::vector<Resignation> resignations = std::exchange(_resignations, {});
            // They aren't queued again after a failed read: settleAgain takes them up from the
            // journal at a later load.
            if (!result.ok || !*isComplete) return onRewritten(resignations, false);
            writeLists(std::move(*lists), std::move(resignations));
        });
    readLists(*transaction, isComplete, lists);
    transaction->commit();
}

void ChallengeTransfer::writeLists(Lists lists, std::vector<Resignation> resignations) {
    const size_t length = commonLength(lists);
    const auto isResigned = [&](size_t place) {
        return std::ranges::any_of(resignations, [&](const Resignation& resignation) {
            return lists[CHALLENGER_ID][place].text() == resignation.challengerId &&
                   lists[MAP_ID][place].integer() == resignation.mapId;
        });
    };
    std::vector<size_t> places;  // from the last one on
    // Going down, so that taking one out doesn't move those still to go: of places 1 and 3, 3 goes
    // first and 1 is still 1.
    for (size_t place = length; place-- > 0;) {
        if (isResigned(place)) places.push_back(place);
    }
    // None of them stands there any more, which counts as done without a write.
    if (places.empty()) return onRewritten(resignations, true);

    for (auto& list : lists) {
        // Cuts off what just some lists have, so that all go out with the same length and their
        // places match.
        list.resize(length);
        for (const size_t place : places) list.erase(list.begin() + std::ptrdiff_t(place));
    }
    // The lists move in here and serve a repeat, too. isResigned refers to the emptied ones and
    // can't be used from here on.
    const auto add = [lists = std::move(lists)](ServerOperations& packet, size_t part, CommandStatus status) {
        const auto& [name, isText] = LISTS[part];
        if (!isText) return packet.setIntVector(name, integers(lists[part]), std::move(status));
        std::vector<std::string> texts;
        for (const ServerValue& value : lists[part]) texts.push_back(value.text());
        packet.setStringVector(name, texts, std::move(status));
    };
    // These are the places from CHALLENGER_ID to STORY_LEVEL; LIST_COUNT would reach past the end
    // of LISTS in add.
    sendParts({0, 1, 2, 3, 4, 5, 6, 7}, add, "",
              [=, this](const PacketResult& result) { onRewritten(resignations, result.ok); });
}

void ChallengeTransfer::onRewritten(const std::vector<Resignation>& resignations, bool isDone) {
    // Cleared before the answers, because one of them may resign another challenge and so start
    // the next rewrite. The call at the end then returns at once; otherwise it takes up what was
    // queued meanwhile.
    _isRewriting = false;
    for (const Resignation& resignation : resignations) {
        if (resignation.answer) resignation.answer(isDone);
    }
    rewriteLists();
}

void ChallengeTransfer::deleteResignedMaps() {
    if (!Login::getInstance().isConnected() || _resignedMaps.empty()) return;
    // Emptied right away, so that a second call doesn't delete the same levels while this one is
    // under way. A failed packet puts them back.
    const std::vector<int> maps = std::exchange(_resignedMaps, {});
    const auto transaction =
        ServerComm::getInstance().startTransaction([=, this](const PacketResult& result) {
            result.ok ? forgetDeletedMaps(maps) : void(_resignedMaps = maps);
        });
    for (const int map : maps) transaction->deleteCustomSavedLevel(map, Login::report);
    transaction->commit();
}

// Friends may have added to this list, too.
void ChallengeTransfer::forgetDeletedMaps(const std::vector<int>& deleted) {
    ServerComm::getInstance().getVector(MAP_RESIGNED, [deleted](const CommandResult& result) {
        Login::getInstance().manageError(result, MAP_RESIGNED);
        const auto* answer = result.as<GetVectorResponse>();
        // Without a list that was read nothing is written, as that could wipe out what friends
        // have added.
        if (!answer) return;
        std::vector<int> left = integers(answer->values);
        // With 4 and 9 deleted and 4, 9 and 12 standing there now, 12 is written back.
        std::erase_if(left, [&](int map) { return std::ranges::find(deleted, map) != deleted.end(); });
        ServerComm::getInstance().setIntVector(MAP_RESIGNED, left, Login::report);
    });
}
