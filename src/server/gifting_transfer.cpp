#include "server/gifting_transfer.h"

#include "economy/gifting_manager.h"
#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "platform/loop.h"
#include "player/saved_game.h"
#include "server/data_layer.h"
#include "server/journal.h"
#include "server/login.h"
#include "server/server_comm.h"
#include "server/server_transfer_manager.h"
#include "server/shared_constants.h"
#include "server/stamps.h"
#include "social/from_friends.h"
#include "social/social_network.h"

namespace {

constexpr unsigned CATEGORY = SharedConstants::GIFTING_CATEGORY;
constexpr const char* CLOSED = "closed";  // it waits for its receiver
constexpr const char* SENT = "sent";

int64_t stampNow(const std::string& friendId) {
    return int64_t(GameClock::serverNow()) + readStamp(friendId).value_or(0);
}

std::pair<std::string, std::string> toFriend(const std::string& friendId) {
    return {Journal::currentPlayer(), friendId};
}

}  // namespace

GiftingTransfer& GiftingTransfer::getInstance() {
    static GiftingTransfer instance;
    return instance;
}

bool GiftingTransfer::isFriendGiftable(const std::string& friendId) const {
    const auto last = _lastGifts.find(toFriend(friendId));
    return last == _lastGifts.end() || stampNow(friendId) >= last->second + int64_t(GombleEngine::ONE_DAY);
}

// A friend who doesn't play gets nothing, and isn't asked again today either.
void GiftingTransfer::sendMysteryBox(const std::string& friendId, const std::string& requestId) {
    if (!isFriendGiftable(friendId)) return;
    const int64_t stamp = stampNow(friendId);
    const std::string name = std::to_string(stamp);
    _lastGifts[toFriend(friendId)] = stamp;
    const User* user = SocialNetwork::getUserData(friendId);
    if (!user || !user->isPlayer) return;
    const DataLayer::Together together;
    Journal& journal = Journal::getInstance();
    journal.sendRecord(
        friendId, CATEGORY, name,
        {{"friendID", Journal::currentPlayer()}, {"openState", CLOSED}, {"requestID", requestId}});
    journal.sendRecord("", CATEGORY, name, {{"friendID", friendId}, {"openState", SENT}});
}

void GiftingTransfer::getMysteryBoxes(std::function<void()> done) {
    const auto waiting = std::make_shared<std::optional<std::set<std::string>>>();
    ServerTransferManager::getInstance().joinOrSend(
        [=, this](ServerOperations& packet) {
            packet.getVariables({CATEGORY}, [=, this](const CommandResult& result) {
                Login::report(result);
                const auto* answer = result.as<GetVarsResponse>();
                if (!answer) return;
                waiting->emplace();
                GiftingManager::getInstance().clearGifts();
                for (const GetVarResponse& variable : answer->vars) {
                    (*waiting)->insert(variable.VarName);
                    take(variable);
                }
            });
        },
        [=](const PacketResult&) {
            // After the progress has been taken over.
            if (*waiting) Loop::post([waiting] { takeBack(**waiting); });
            if (done) done();
        });
}

void GiftingTransfer::takeBack(const std::set<std::string>& waiting) {
    Journal& journal = Journal::getInstance();
    for (const Journal::Errand& opened :
         journal.errandsOf(Login::getInstance().mUserName, Journal::FORGET_PRESENT)) {
        if (opened.packet || waiting.contains(opened.about)) continue;
        addAmounts(SavedGame::getInstance().progress(), changesSince(opened.gains, {}));
        journal.remove(Journal::FORGET_PRESENT, opened.about);
    }
    DataLayer::getInstance().save();  // what an earlier run has opened is forgotten now
}

void GiftingTransfer::take(const GetVarResponse& variable) {
    const std::optional<int64_t> stamp = readStamp(variable.VarName);
    if (!stamp) return;
    const std::string who = variable.Value.text("friendID"), state = variable.Value.text("openState");
    if (state == SENT) return onSentRecord(who, *stamp);
    if (state != CLOSED) return;
    GiftingManager& gifts = GiftingManager::getInstance();
    if (gifts.giftsToReceive().size() >= FromFriends::MOST_RECORDS) return;
    if (Journal::getInstance().isOpened(*stamp)) return forget(*stamp, {});
    gifts.receiveGift(who, variable.Value.text("requestID"), *stamp);
}

// The newest one is enough to tell whether a day has passed.
void GiftingTransfer::onSentRecord(const std::string& friendId, int64_t stamp) {
    const auto [last, isFirst] = _lastGifts.try_emplace(toFriend(friendId), stamp);
    if (isFirst || stamp == last->second) return;
    const int64_t older = std::min(stamp, last->second);
    last->second = std::max(stamp, last->second);
    ServerComm::getInstance().deleteVariable(CATEGORY, std::to_string(older), Login::report);
}

void GiftingTransfer::openGift(const std::string&, int64_t stamp, const Amounts& gains) {
    Journal::getInstance().noteOpened(stamp);
    forget(stamp, gains);
    DataLayer::getInstance().save();
}

// Once is enough, however often the server tells of it meanwhile.
void GiftingTransfer::forget(int64_t stamp, const Amounts& gains) {
    Journal& journal = Journal::getInstance();
    const std::string player = Journal::currentPlayer(), name = std::to_string(stamp);
    const auto isIt = [&](const Journal::Errand& errand) { return errand.about == name; };
    if (std::ranges::any_of(journal.errandsOf(player, Journal::FORGET_PRESENT), isIt)) return;
    journal.add({.kind = Journal::FORGET_PRESENT, .about = name, .gains = gains});
}
