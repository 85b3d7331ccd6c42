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

bool isCollecting() {
    return !Journal::getInstance().errandsOf(Login::getInstance().mUserName, Journal::COLLECT_HEARTS).empty();
}

}  // namespace

HeartsTransfer& HeartsTransfer::getInstance() {
    static HeartsTransfer instance;
    return instance;
}

void HeartsTransfer::getHeartsReceived(std::function<void()> done) {
    const auto waiting = std::make_shared<int>(0);
    // What was counted before the last collection counts no more.
    const int collections = isCollecting() ? -1 : _collections;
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
                if (collections == _collections && *waiting > 0) collect(*waiting);
                DataLayer::getInstance().save();  // errands of an earlier run leave, too
            });
            if (done) done();
        });
}

void HeartsTransfer::collect(int hearts) {
    const std::string& player = Login::getInstance().mUserName;
    if (player.empty()) return;
    ++_collections;
    const int before = SavedGame::getInstance().getHearts();
    if (GombleEngine::sHeartSystem) GombleEngine::sHeartSystem->addHearts(hearts);
    Journal::getInstance().add({.kind = Journal::COLLECT_HEARTS,
                                .player = player,
                                .amount = hearts,
                                .gains = {{"numHearts", SavedGame::getInstance().getHearts() - before}}});
    _news = hearts;
}

void HeartsTransfer::sendHearts(const std::string& friendId, int hearts) {
    const std::string& player = Login::getInstance().mUserName;
    if (hearts <= 0 || player.empty() || friendId.empty()) return;
    Journal::getInstance().add(
        {.kind = Journal::GIVE_HEARTS, .player = player, .about = friendId, .amount = hearts});
    DataLayer::getInstance().save();
}
