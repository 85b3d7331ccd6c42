/*
 * Stores requests for staff and their acceptance as variables in the staffing category, each a map
 * named after its time of writing. Asking and accepting write a record to the friend through the
 * Journal, while family staff goes into the player's own variables. getStaffing reads the category
 * back and hands each usable record to StaffManager according to its bucket.
 */
#include "server/staffing_transfer.h"

#include "economy/staff_manager.h"
#include "engine/game_clock.h"
#include "server/journal.h"
#include "server/login.h"
#include "server/server_comm.h"
#include "server/server_transfer_manager.h"
#include "server/shared_constants.h"
#include "server/stamps.h"
#include "social/from_friends.h"
#include "social/social_network.h"

namespace {

constexpr unsigned CATEGORY = SharedConstants::STAFFING_CATEGORY;
constexpr const char* ASKED_BUCKET = "asked_bucket";
constexpr const char* ACCEPTED_BUCKET = "accepted_bucket";
// One step of an offset: at 5000, offset 2 gives the name 5200, so records written in the same
// moment don't overwrite each other.
constexpr int64_t OFFSET = 100;  // milliseconds

// Records are named after the moment of their writing.
std::string nameNow(int offset = 0) {
    return std::to_string(int64_t(GameClock::serverNow()) + offset * OFFSET);
}

ServerValue::Map record(const std::string& who, const std::string& blocker, const char* bucket,
                        const std::string& request = SocialNetwork::NO_REQUEST) {
    return {{"friendID", who}, {"blockerID", blocker}, {"bucket", bucket}, {"requestID", request}};
}

// Login hears every result first, then the caller, who may have passed no callback.
CommandStatus report(StaffingTransfer::Answer answer) {
    return [answer = std::move(answer)](const CommandResult& result) {
        Login::report(result);
        if (answer) answer(result.ok);
    };
}

void take(const GetVarResponse& variable, size_t& requests) {
    const std::optional<int64_t> time = readStamp(variable.VarName);
    // A variable whose name can't be read as a time is passed over.
    if (!time) return;
    const ServerValue& value = variable.Value;
    const std::string who = value.text("friendID"), blocker = value.text("blockerID"),
                      bucket = value.text("bucket");
    StaffManager& staff = StaffManager::getInstance();
    if (bucket == ACCEPTED_BUCKET) staff.fillStaffPosition(who, blocker, double(*time));
    // Only asked records raise the count, so accepted ones never use up the limit. The variable's
    // name goes along because removeStaffing needs it to delete the record.
    if (bucket == ASKED_BUCKET && requests++ < FromFriends::MOST_RECORDS)
        staff.createNewStaffRequest(who, blocker, value.text("requestID"), variable.VarName);
}

}  // namespace

StaffingTransfer& StaffingTransfer::getInstance() {
    static StaffingTransfer instance;
    return instance;
}

// The record names the current player as friendID, since it is the friend who will read it.
void StaffingTransfer::askStaffing(const std::string& friendId, const std::string& blockerId,
                                   const std::string& requestId) {
    Journal::getInstance().sendRecord(friendId, CATEGORY, nameNow(),
                                      record(Journal::currentPlayer(), blockerId, ASKED_BUCKET, requestId));
}

// Carries no request id, so record fills in NO_REQUEST.
void StaffingTransfer::acceptStaffing(const std::string& friendId, const std::string& blockerId) {
    Journal::getInstance().sendRecord(friendId, CATEGORY, nameNow(),
                                      record(Journal::currentPlayer(), blockerId, ACCEPTED_BUCKET));
}

void StaffingTransfer::addFamilyStaff(Answer answer, const std::string& familyName,
                                      const std::string& blockerId, int offset) {
    // Without a connection nothing is stored and the answer is never called.
    if (!Login::getInstance().isConnected()) return;
    ServerComm::getInstance().setVariable(
        CATEGORY, nameNow(offset), record(familyName, blockerId, ACCEPTED_BUCKET), report(std::move(answer)));
}

void StaffingTransfer::removeStaffing(const std::string& recordName) {
    // The empty name is stopped here because deleteVariable throws on it.
    if (!Login::getInstance().isConnected() || recordName.empty()) return;
    ServerComm::getInstance().deleteVariable(CATEGORY, recordName, report({}));
}

void StaffingTransfer::getStaffing(std::function<void()> done) {
    // When the player isn't signed in and no transaction is open, joinOrSend returns false and
    // done is never called.
    ServerTransferManager::getInstance().joinOrSend(
        [](ServerOperations& packet) {
            packet.getVariables({CATEGORY}, [](const CommandResult& result) {
                Login::report(result);
                const auto* answer = result.as<GetVarsResponse>();
                // Without the expected answer the staff stays as it was; done still runs when the
                // packet ends.
                if (!answer) return;
                // Counts across the whole answer, so the limit holds for all requests together.
                size_t requests = 0;
                for (const GetVarResponse& variable : answer->vars) take(variable, requests);
            });
        },
        [done = std::move(done)](const PacketResult&) {
            // Runs after the records have been taken in, and also when the packet failed: it says
            // that loading is over, not that it worked.
            if (done) done();
        });
}
