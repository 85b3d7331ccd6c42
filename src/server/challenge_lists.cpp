/*
 * Sends a challenge as nine parts, one value for each of the friend's eight lists and the level
 * itself, and repeats once what only some of them refused. send puts the parts into the caller's
 * packet and counts their answers; a repeat goes through sendParts, which opens a transaction of
 * its own. What a part contains is left to the add function, so sendParts can also write other
 * values to the lists.
 */
#include "server/challenge_lists.h"

#include "engine/game_clock.h"
#include "platform/numbers.h"
#include "platform/storage.h"
#include "server/login.h"
#include "server/server_comm.h"
#include "server/shared_constants.h"

namespace {

// One list after the other, then the level. The two days of a challenge begin when it leaves.
ChallengeLists::AddPart partsOf(const Journal::Errand& challenge) {
    using namespace ChallengeLists;
    const ServerValue details = challenge.record;
    // In the order of Place, since values and LISTS are read with the same number. The time is
    // fixed here, so a repeated part carries the same one.
    const std::vector<ServerValue> values = {Login::getInstance().mUserName,
                                             challenge.amount,
                                             std::to_string(int64_t(GameClock::serverNow())),
                                             challenge.name,
                                             challenge.level,
                                             details.text("requestID"),
                                             Numbers::toInteger(details.text("chapter")),
                                             Numbers::toInteger(details.text("level"))};
    return [=, document = Storage::read(Journal::challengeFile(challenge.level))](
               ServerOperations& packet, size_t part, CommandStatus status) {
        // Part 8 is the level. It has to return here, as LISTS and values end at 7.
        if (part == LIST_COUNT)
            return packet.setCustomLevelData(challenge.level, challenge.name,
                                             SharedConstants::CHALLENGE_CATEGORY, document,
                                             std::move(status));
        const auto& [name, isText] = LISTS[part];
        isText ? packet.addStringVectorValueToFriend(challenge.about, name, values[part].text(),
                                                     std::move(status))
               : packet.addIntVectorValueToFriend(challenge.about, name, values[part].integer(),
                                                  std::move(status));
    };
}

}  // namespace

void ChallengeLists::sendParts(const std::vector<size_t>& parts, const AddPart& add,
                               const std::string& quoted, const PacketStatus& done, bool isRepeated) {
    const auto refused = std::make_shared<std::vector<size_t>>();
    const auto transaction = ServerComm::getInstance().startTransaction([=](const PacketResult& result) {
        // If two of eight parts were refused, those two go again. If all eight were, the lists
        // still match each other and nothing needs mending.
        const bool areSome = !refused->empty() && refused->size() < parts.size();
        if (!result.ok || !areSome || isRepeated) return done(result);
        sendParts(*refused, add, quoted, done, true);
    });
    for (const size_t part : parts) {
        add(*transaction, part, [=](const CommandResult& result) {
            if (!result.ok) refused->push_back(part);
            Login::getInstance().manageError(result, quoted);
        });
    }
    transaction->commit();
}

void ChallengeLists::send(const Journal::Errand& challenge, ServerOperations& packet,
                          const CommandStatus& status) {
    constexpr size_t PARTS = LIST_COUNT + 1;
    const AddPart add = partsOf(challenge);
    const auto refused = std::make_shared<std::vector<size_t>>();
    // The packet is the caller's and its end isn't seen here, so the last of the nine answers is
    // known by this count.
    const auto left = std::make_shared<size_t>(PARTS);
    for (size_t part = 0; part < PARTS; ++part) {
        add(packet, part, [=, friendId = challenge.about](const CommandResult& result) {
            if (!result.ok) refused->push_back(part);
            if (--*left > 0 || refused->empty()) return;
            // Only a full refusal is reported. Sending everything anew after a partial one would
            // give a second value to the lists that took the first, so just the refused parts go
            // out again.
            if (refused->size() == PARTS) return status(result);
            const auto ignore = [](const PacketResult&) {};
            sendParts(*refused, add, friendId, ignore, true);
        });
    }
}
