#include "server/hearts_transfer.h"

#include "economy/heart_system.h"
#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "platform/loop.h"
#include "platform/storage.h"
#include "player/data_layer.h"
#include "screens/ticker_manager.h"
#include "server/login.h"
#include "server/server_comm.h"
#include "server/server_transfer_manager.h"
#include "server/shared_constants.h"

#include <sstream>

namespace {

constexpr unsigned CATEGORY = SharedConstants::PLAYER_DATA_CATEGORY;
constexpr const char* NUM_HEARTS_RECEIEVED_FROM_RATINGS = "numHeartsReceived";
constexpr const char* LAST_COLLECTION = "heartsCollected";  // the moment that names it

// The last collection, as this machine remembers it. The server lowers the counter and notes the
// moment in one packet: when it doesn't know the moment, that packet never arrived, and the hearts
// that the player has already still stand in the counter.
struct Collection {
    static constexpr const char* FILE_NAME = "collectedHearts.txt";

    std::string player, moment;
    int hearts = 0;

    static Collection read() {
        Collection last;
        std::istringstream(Storage::read(FILE_NAME)) >> last.player >> last.moment >> last.hearts;
        return last;
    }
    void write() const {
        Storage::write(FILE_NAME, player + " " + moment + " " + std::to_string(hearts) + "\n");
    }
};

}  // namespace

HeartsTransfer& HeartsTransfer::getInstance() {
    static HeartsTransfer instance;
    return instance;
}

void HeartsTransfer::getHeartsReceived(std::function<void()> done) {
    struct Answers {
        std::optional<int> waiting;
        std::optional<std::string> lastCollection;
    };
    const auto answers = std::make_shared<Answers>();
    const int collections = _isLowering ? NOT_NOW : _collections;
    ServerTransferManager::getInstance().joinOrSend(
        [answers](ServerOperations& packet) {
            packet.getConcurrentVariable(NUM_HEARTS_RECEIEVED_FROM_RATINGS,
                                         [answers](const CommandResult& result) {
                                             Login::getInstance().manageError(result);
                                             if (const auto* answer = result.as<GetVarResponse>())
                                                 answers->waiting = answer->Value.integer();
                                         });
            packet.getVariable(CATEGORY, LAST_COLLECTION, [answers](const CommandResult& result) {
                const auto* answer = result.as<GetVarResponse>();
                if (answer || result.isMissingData())
                    answers->lastCollection = answer ? answer->Value.text() : "";
            });
        },
        // After the progress has been taken over: it would wipe out what was added before.
        [=, this](const PacketResult&) {
            Loop::post([=, this] {
                // What was counted before the last collection counts no more.
                if (collections != _collections || !answers->waiting || !answers->lastCollection) return;
                collect(*answers->waiting, *answers->lastCollection);
            });
            if (done) done();
        });
}

void HeartsTransfer::collect(int waiting, const std::string& lastCollection) {
    const std::string& player = Login::getInstance().mUserName;
    if (waiting <= 0 || player.empty()) return;
    ++_collections;
    const Collection last = Collection::read();
    const bool isUnheard = last.player == player && last.moment != lastCollection;
    const int hearts = waiting - (isUnheard ? last.hearts : 0);

    const std::string moment = std::to_string(int64_t(GameClock::serverNow()));
    Collection{player, moment, waiting}.write();
    if (hearts > 0) {
        if (GombleEngine::sHeartSystem) GombleEngine::sHeartSystem->addHearts(hearts);
        TickerManager::getInstance().sendHeartsGainedTicker(hearts);
        _numberHeartsReceived = hearts;
        DataLayer::getInstance().save();
    }

    _isLowering = true;
    const auto transaction =
        ServerComm::getInstance().startTransaction([this](const PacketResult&) { _isLowering = false; });
    transaction->incrementConcurrentVariable(NUM_HEARTS_RECEIEVED_FROM_RATINGS, -waiting);
    transaction->setVariable(CATEGORY, LAST_COLLECTION, moment);
    transaction->commit();
}

void HeartsTransfer::sendHearts(const std::string& friendId, int hearts) {
    ServerComm::getInstance().incrementFriendConcurrentVariable(
        friendId, NUM_HEARTS_RECEIEVED_FROM_RATINGS, hearts,
        [friendId](const CommandResult& result) { Login::getInstance().manageError(result, friendId); });
}
