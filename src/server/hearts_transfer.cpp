#include "server/hearts_transfer.h"

#include "economy/heart_system.h"
#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "platform/loop.h"
#include "platform/storage.h"
#include "screens/ticker_manager.h"
#include "server/data_layer.h"
#include "server/login.h"
#include "server/server_comm.h"
#include "server/server_transfer_manager.h"
#include "server/shared_constants.h"

#include <sstream>

namespace {

constexpr unsigned CATEGORY = SharedConstants::PLAYER_DATA_CATEGORY;
constexpr const char* NUM_HEARTS_RECEIEVED_FROM_RATINGS = "numHeartsReceived";
// The moments that name the last collection, and the last hearts for a friend.
constexpr const char *LAST_COLLECTION = "heartsCollected", *LAST_GIFT = "heartsGiven";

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

// Hearts for friends, oldest first, which the server may not have heard of. It notes the moment in the
// packet that brings them.
struct Gift {
    std::string player, friendId, moment;
    int hearts = 0;
};

class OpenGifts {
public:
    OpenGifts() {
        std::istringstream text(Storage::read(FILE_NAME));
        for (Gift gift; text >> gift.player >> gift.friendId >> gift.moment >> gift.hearts;)
            _gifts.push_back(gift);
    }
    void add(Gift gift) {
        _gifts.push_back(std::move(gift));
        write();
    }
    const Gift* next() const {
        const auto found = std::ranges::find(_gifts, Login::getInstance().mUserName, &Gift::player);
        return found == _gifts.end() ? nullptr : &*found;
    }
    void remove(const std::string& moment) {
        if (std::erase_if(_gifts, [&](const Gift& gift) { return gift.moment == moment; })) write();
    }

private:
    static constexpr const char* FILE_NAME = "givenHearts.txt";

    void write() const {
        std::ostringstream text;
        for (const Gift& gift : _gifts)
            text << gift.player << ' ' << gift.friendId << ' ' << gift.moment << ' ' << gift.hearts << '\n';
        Storage::write(FILE_NAME, text.str());
    }

    std::vector<Gift> _gifts;
};

}  // namespace

HeartsTransfer& HeartsTransfer::getInstance() {
    static HeartsTransfer instance;
    return instance;
}

void HeartsTransfer::getHeartsReceived(std::function<void()> done) {
    struct Answers {
        std::optional<int> waiting;
        std::optional<std::string> lastCollection, lastGift;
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
            for (const auto& [name, moment] :
                 {std::pair{LAST_COLLECTION, &Answers::lastCollection}, {LAST_GIFT, &Answers::lastGift}}) {
                packet.getVariable(CATEGORY, name, [answers, moment](const CommandResult& result) {
                    const auto* answer = result.as<GetVarResponse>();
                    if (answer || result.isMissingData())
                        (*answers).*moment = answer ? answer->Value.text() : "";
                });
            }
        },
        // After the progress has been taken over: it would wipe out what was added before.
        [=, this](const PacketResult&) {
            Loop::post([=, this] {
                if (answers->lastGift) settle(*answers->lastGift);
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
        _numberHeartsReceived = _news = hearts;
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
    const std::string& player = Login::getInstance().mUserName;
    if (hearts <= 0 || player.empty() || friendId.empty()) return;
    // Two of one moment would be one.
    _lastMoment = std::max(_lastMoment + 1, int64_t(GameClock::serverNow()));
    OpenGifts gifts;
    const bool isFirst = !gifts.next();
    gifts.add({player, friendId, std::to_string(_lastMoment), hearts});
    if (isFirst) sendNext();
}

// One after the other: the server remembers only the last one. When one gets no answer, the others wait
// with it until the server has told what it remembers.
void HeartsTransfer::sendNext() {
    const OpenGifts gifts;
    const Gift* next = gifts.next();
    if (!next) return;
    _isSending = true;
    const auto transaction =
        ServerComm::getInstance().startTransaction([this, moment = next->moment](const PacketResult& result) {
            _isSending = false;
            if (!result.ok) return;
            OpenGifts().remove(moment);
            sendNext();
        });
    transaction->incrementFriendConcurrentVariable(next->friendId, NUM_HEARTS_RECEIEVED_FROM_RATINGS,
                                                   next->hearts,
                                                   [friendId = next->friendId](const CommandResult& result) {
                                                       Login::getInstance().manageError(result, friendId);
                                                   });
    transaction->setVariable(CATEGORY, LAST_GIFT, next->moment);
    transaction->commit();
}

void HeartsTransfer::settle(const std::string& lastGift) {
    if (_isSending) return;
    OpenGifts().remove(lastGift);
    sendNext();
}
