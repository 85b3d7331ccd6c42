/*
 * Writes news to the server as variables named after the server's time, and turns them into
 * tickers. A new event and one that is read back take the same way through show, which copies the
 * form of its kind and fills in the tags. The time in the name becomes the ticker's timestamp, so
 * news that come back carry the moment at which they were first made.
 */
#include "server/ticker_transfer.h"

#include "engine/game_clock.h"
#include "screens/ticker_manager.h"
#include "server/login.h"
#include "server/server_comm.h"
#include "server/server_transfer_manager.h"
#include "server/shared_constants.h"
#include "server/stamps.h"

namespace {

constexpr unsigned CATEGORY = SharedConstants::TICKER_CATEGORY;

// Each event is a message of its own, made after the one that its kind has.
void show(const TickerTransfer::Event& event, double time) {
    const auto value = [&event](const std::string& key) {
        const auto found = event.find(key);
        return found == event.end() ? "" : found->second;
    };
    TickerManager& tickers = TickerManager::getInstance();
    // The form is looked up by the event's kind. Without one nothing is shown, though addTicker
    // has handed the event to the server by then.
    const Ticker* form = tickers.getServerTicker(value(TickerManager::PREREQUISITE_PARAMETER));
    if (!form) return;
    const auto ticker =
        make<Ticker>(form->textID(), form->prerequisite(), form->priority(), form->expiration());
    // The form decides which tags there are; one that the event lacks is filled with empty text.
    for (const auto& [tag, _] : form->getDynamicTagList()) ticker->addDynamicTag(tag, value(tag));
    ticker->timestamp = time;
    tickers.addTicker(ticker);
}

}  // namespace

TickerTransfer& TickerTransfer::getInstance() {
    static TickerTransfer instance;
    return instance;
}

void TickerTransfer::addTicker(const Event& event) {
    if (!Login::getInstance().isConnected()) return;
    const auto now = int64_t(GameClock::serverNow());
    ServerComm::getInstance().setVariable(CATEGORY, std::to_string(now), event, Login::report);
    show(event, double(now));
}

void TickerTransfer::removeTicker(const std::string& name) {
    if (Login::getInstance().isConnected())
        ServerComm::getInstance().deleteVariable(CATEGORY, name, Login::report);
}

void TickerTransfer::getTickers(std::function<void()> done) {
    ServerTransferManager::getInstance().joinOrSend(
        [](ServerOperations& packet) {
            packet.getVariables({CATEGORY}, [](const CommandResult& result) {
                Login::report(result);
                const auto* answer = result.as<GetVarsResponse>();
                if (!answer) return;
                // Only after an answer has come, so that a failed request leaves the news as they
                // are.
                TickerManager::getInstance().clearNews();  // those of the last sign-in
                for (const auto& variable : answer->vars) {
                    // Variables whose name isn't a plain number of at most 16 digits are left out.
                    const std::optional<int64_t> time = readStamp(variable.VarName);
                    if (time) show(variable.Value.map(), double(*time));
                }
            });
        },
        [done = std::move(done)](const PacketResult&) {
            // The packet's result isn't looked at, so the caller can't tell from this call whether
            // news have come.
            if (done) done();
        });
}
