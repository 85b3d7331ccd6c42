/*
 * Keeps a list of up to five helpers for each blocker and tells the game server and the saved game
 * of changes that have to last. placeBlockers builds the blockers anew from the unlock rules with
 * empty lists, so createDefaultStaffMembers has to come after it. Friends, family and paid members
 * alike reach a list through fillStaffPosition; fillFamilyPosition wraps it for members that the
 * server must hear of as well. Requests from friends are a separate list, and accepting one
 * changes no blocker here.
 */
#include "economy/staff_manager.h"

#include "economy/energy_system.h"
#include "economy/family.h"
#include "economy/helping_hand.h"
#include "economy/monetization_library.h"
#include "player/saved_game.h"
#include "server/staffing_transfer.h"
#include "social/social_network.h"
#include "story/mission_manager.h"
#include "story/unlock_manager.h"
#include "story/unlockables.h"

#include <algorithm>

StaffBlocker::StaffBlocker(int chapter, int level, int staffRequirement, std::string blockerID)
    : _chapter(chapter),
      _level(level),
      _staffRequirement(staffRequirement),
      _blockerID(std::move(blockerID)) {}

int StaffBlocker::act() const {
    return MissionManager::actOf(_level);
}

// A double or a sixth helper is dropped without a word. The list grows nowhere else, so
// checkStaffComplete can test for exactly five.
void StaffBlocker::addStaff(const std::string& id) {
    if (!isFriendPresent(id) && !checkStaffComplete()) _staffList.push_back(id);
}

bool StaffBlocker::isFriendPresent(const std::string& id) const {
    return std::find(_staffList.begin(), _staffList.end(), id) != _staffList.end();
}

StaffRequest::StaffRequest(std::string friendID, std::string blockerID, std::string requestID,
                           std::string timestamp)
    : _friendID(std::move(friendID)),
      _blockerID(std::move(blockerID)),
      _requestID(std::move(requestID)),
      _timestamp(std::move(timestamp)) {}

namespace {

// Nobody has to stand behind it any more.
bool isPassed(const StaffBlocker& blocker) {
    // One of the two is enough: the level itself is unlocked, or the act that it lies in is
    // completed.
    SavedGame& saved = SavedGame::getInstance();
    return saved.isLevelUnlocked(blocker.chapter(), blocker.level()) ||
           saved.isActCompleted(blocker.chapter(), blocker.act());
}

}  // namespace

StaffManager& StaffManager::getInstance() {
    static const Ref<StaffManager> instance = make<StaffManager>();
    return *instance;
}

void StaffManager::clear() {
    _blockers.clear();
    _requests.clear();
    _asked.clear();
    _lastHelp.clear();
}

void StaffManager::placeBlockers(const UnlockManager& rules) {
    // Copied before clear, which empties it with everything else. Helpers, requests and times of
    // help are gone after this and have to be loaded again.
    const auto asked = _asked;  // by the player who signs in again
    clear();
    _asked = asked;
    for (const Ref<UnlockableLevel>& level : rules.levels()) {
        if (level->staffMembers() > 0)
            createStaffBlocker(level->levelID(), level->chapterID(), level->staffMembers(),
                               level->blockerID());
    }
}

Ref<StaffBlocker> StaffManager::createStaffBlocker(int level, int chapter, int staffRequirement,
                                                   const std::string& blockerID) {
    return _blockers.emplace_back(make<StaffBlocker>(chapter, level, staffRequirement, blockerID));
}

// Searches from the back, so of several blockers with one id the latest is found. Null for an
// unknown id.
StaffBlocker* StaffManager::getStaffBlockerWithID(const std::string& blockerID) const {
    const auto found =
        std::find_if(_blockers.rbegin(), _blockers.rend(),
                     [&](const Ref<StaffBlocker>& blocker) { return blocker->blockerID() == blockerID; });
    return found == _blockers.rend() ? nullptr : found->get();
}

void StaffManager::createDefaultStaffMembers() {
    const auto bought = SavedGame::getInstance().getBoughtStaff();
    for (size_t i = 0; i < _blockers.size(); ++i) {
        const StaffBlocker& blocker = *_blockers[i];
        if (isPassed(blocker)) continue;
        // A blocker that wants 3 friends leaves 5 - 3 = 2 places to the family. One that wants
        // more than 5 leaves none; without the max, the negative number would turn into a huge
        // size_t.
        const size_t free = size_t(std::max(0, StaffBlocker::MAX_STAFF - blocker.staffRequirement()));
        for (const char* member : FAMILY) {
            // Counts everyone in the list, friends too, and is read again after each member. With
            // 2 free places and one friend there already, just one of the family comes.
            if (blocker.staffList().size() >= free) break;
            if (!blocker.isFriendPresent(member)) fillFamilyPosition(member, blocker.blockerID(), int(i));
        }
        // Last, so that they don't take the places of those who came for nothing.
        if (const auto paid = bought.find(blocker.blockerID()); paid != bought.end()) {
            // Paid members aren't held to the free places, only to the limit of five in addStaff.
            for (const std::string& member : paid->second) {
                // The game server hasn't heard of who was paid for without a line.
                if (!blocker.isFriendPresent(member)) fillFamilyPosition(member, blocker.blockerID(), int(i));
            }
        }
    }
}

void StaffManager::helpStaffBlocker(const std::string& blockerID) {
    const StaffBlocker* blocker = getStaffBlockerWithID(blockerID);
    if (!blocker || blocker->checkStaffComplete()) return;
    // At least 1 here, as a full blocker has returned above. With 3 helpers in the list, 2 are
    // missing, and the product asked about ends in "2".
    const size_t missing = StaffBlocker::MAX_STAFF - blocker->staffList().size();
    if (!needsHelpingHand(MonetizationLibrary::STAFF_BLOCKER_UNLOCK + std::to_string(missing))) return;
    // Tries the whole family in order; addStaff skips those who are there and stops at five. It
    // goes past fillFamilyPosition, so addFamilyStaff isn't called for them.
    for (const char* member : FAMILY) fillStaffPosition(member, blockerID, 0);
}

void StaffManager::fillStaffPosition(const std::string& id, const std::string& blockerID, double time) {
    for (const Ref<StaffBlocker>& blocker : _blockers) {
        if (blocker->blockerID() == blockerID) blocker->addStaff(id);
    }
    // Keeps the latest time, whatever order the helpers are loaded in: 500 and then 300 stays 500.
    // The family is left out, so that isNewStaffing tells of friends only.
    if (!isFriendIDFamily(id)) _lastHelp[blockerID] = std::max(_lastHelp[blockerID], time);

    const StaffBlocker* blocker = getStaffBlockerWithID(blockerID);
    // An unknown blocker counts as needed, so the record of its helper isn't removed from the
    // server.
    const bool isNeeded =
        !blocker || !(isPassed(*blocker) || SavedGame::getInstance().getActBlockerUnlocked());
    // The record is named by its time as a whole number. The cast matters: to_string of a double
    // would add decimals, as in "1234.000000".
    if (!isNeeded) StaffingTransfer::getInstance().removeStaffing(std::to_string(int64_t(time)));
}

// The entry in the saved game is needed because placeBlockers empties the lists;
// createDefaultStaffMembers puts bought members back from there.
void StaffManager::fillPaidStaffPosition(const std::string& member, const std::string& blockerID) {
    SavedGame::getInstance().addBoughtStaff(blockerID, member);
    fillFamilyPosition(member, blockerID, 0);
}

void StaffManager::fillFamilyPosition(const std::string& member, const std::string& blockerID,
                                      int blockerIndex) {
    // The member at position 3 of the family gets 23 at the blocker with index 2. The numbers stay
    // apart as long as positions are below 10. The answer of the server is ignored.
    fillStaffPosition(member, blockerID, 0);
    // Those who come at one moment need different numbers.
    StaffingTransfer::getInstance().addFamilyStaff([](bool) {}, member, blockerID,
                                                   familyPosition(member) + blockerIndex * 10);
}

bool StaffManager::isFriendIDFamily(const std::string& id) {
    return familyPosition(id) > 0;
}

bool StaffManager::isNewStaffing() const {
    // The times in _lastHelp and lastVisit must be in the same unit. Help at an unknown blocker
    // counts as new too.
    return std::ranges::any_of(_lastHelp, [this](const auto& help) {
        const StaffBlocker* blocker = getStaffBlockerWithID(help.first);
        return help.second > EnergySystem::lastVisit() && !(blocker && isPassed(*blocker));
    });
}

void StaffManager::askStaffing(const std::string& friendID, const std::string& blockerID,
                               const std::string& requestID) {
    // The blocker comes first in the pair, and awaitedAt unpacks it in that order. A repeated
    // question is remembered once but sent again.
    const std::pair question(blockerID, friendID);
    if (std::ranges::find(_asked, question) == _asked.end()) _asked.push_back(question);
    StaffingTransfer::getInstance().askStaffing(friendID, blockerID, requestID);
}

std::vector<std::string> StaffManager::awaitedAt(const StaffBlocker& blocker) const {
    std::vector<std::string> friends;
    // Entries stay in _asked after the friend has come; comparing with the staff list is what
    // hides them.
    for (const auto& [blockerID, friendID] : _asked) {
        if (blockerID == blocker.blockerID() && !blocker.isFriendPresent(friendID))
            friends.push_back(friendID);
    }
    return friends;
}

void StaffManager::createNewStaffRequest(const std::string& friendID, const std::string& blockerID,
                                         const std::string& requestID, const std::string& timestamp) {
    _requests.push_back(make<StaffRequest>(friendID, blockerID, requestID, timestamp));
}

// A request that was loaded twice is answered twice: each has its own record.
void StaffManager::acceptStaffRequest(const std::string& friendID, const std::string& blockerID) {
    for (const Ref<StaffRequest>& request : _requests) {
        if (request->friendID() != friendID || request->blockerID() != blockerID) continue;
        // True only the first time, so a second call for the same friend and blocker sends nothing
        // again. Accepted requests stay in the list until clear.
        if (!request->acceptStaffRequest()) continue;
        StaffingTransfer::getInstance().acceptStaffing(friendID, blockerID);
        StaffingTransfer::getInstance().removeStaffing(request->timestamp());
        // Without a connection the request on the social network is left as it is, though the game
        // server has its answer.
        if (SocialNetwork::isConnectedToFacebook())
            SocialNetwork::socialClient()->removeRequest(request->requestID());
    }
}
