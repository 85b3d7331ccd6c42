#include "server/hearts_transfer.h"

#include "economy/heart_system.h"
#include "engine/gomble_engine.h"
#include "platform/loop.h"
#include "player/saved_game.h"
#include "server/data_layer.h"
#include "server/journal.h"
#include "server/login.h"
#include "server/server_transfer_manager.h"

namespace {

std::vector<Journal::Errand> collected() {
    return Journal::getInstance().errandsOf(Login::getInstance().mUserName, Journal::COLLECT_HEARTS);
}

}  // namespace

HeartsTransfer& HeartsTransfer::getInstance() {
    static HeartsTransfer instance;
    return instance;
}

void HeartsTransfer::getHeartsReceived(std::function<void()> done) {
    const auto waiting = std::make_shared<std::optional<int>>();
    const auto isStillSo = [this, before = _collections, open = collected()] {
        const bool isOnItsWay = std::ranges::any_of(open, &Journal::Errand::packet);
        return before == _collections && open == collected() && !isOnItsWay;
    };
    ServerTransferManager::getInstance().joinOrSend(
        [waiting](ServerOperations& packet) {
            packet.getConcurrentVariable(NUM_HEARTS_RECEIEVED_FROM_RATINGS,
                                         [waiting](const CommandResult& result) {
                                             Login::report(result);
                                             if (const auto* answer = result.as<GetVarResponse>())
                                                 *waiting = answer->Value.integer();
                                         });
        },
        // After the progress has been taken over: it would wipe out what was added before.
        [=, this](const PacketResult&) {
            Loop::post([=, this] {
                // What was counted before the last collection counts no more.
                if (*waiting && isStillSo()) collect(**waiting);
                DataLayer::getInstance().save();  // errands of an earlier run leave, too
            });
            if (done) done();
        });
}

// What was collected without the server's hearing of it is still in the counter, or another machine has it.
void HeartsTransfer::collect(int waiting) {
    const std::string& player = Login::getInstance().mUserName;
    if (player.empty()) return;
    ++_collections;
    SavedGame& game = SavedGame::getInstance();
    std::vector<Journal::Errand> open = collected();
    std::erase_if(open, [&](const Journal::Errand& before) {
        const bool isThere = before.amount <= waiting;
        if (isThere) waiting -= before.amount;
        if (!isThere) addAmounts(game.progress(), changesSince(before.gains, {}));
        return !isThere;
    });
    Journal::getInstance().replace(player, Journal::COLLECT_HEARTS, std::move(open));
    if (waiting <= 0) return;

    const int before = game.getHearts();
    if (GombleEngine::sHeartSystem) GombleEngine::sHeartSystem->addHearts(waiting);
    Journal::getInstance().add({.kind = Journal::COLLECT_HEARTS,
                                .amount = waiting,
                                .gains = {{"numHearts", game.getHearts() - before}}});
    _news = waiting;
}

void HeartsTransfer::sendHearts(const std::string& friendId, int hearts) {
    if (hearts <= 0 || friendId.empty()) return;
    Journal::getInstance().add({.kind = Journal::GIVE_HEARTS, .about = friendId, .amount = hearts});
    DataLayer::getInstance().save();
}
