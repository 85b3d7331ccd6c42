#include "server/purchase_receipt.h"

#include "economy/monetization_manager.h"
#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "player/saved_game.h"
#include "server/login.h"
#include "server/server_operations.h"
#include "server/server_variable_library.h"
#include "server/shared_constants.h"

using namespace SharedConstants;
using ServerVariableLibrary::LAST_PURCHASE;

namespace {

// Whether it was carried out shows at the next sign-in.
void onSettled(const CommandResult& result) {
    if (!result.ok) Login::getInstance().manualDisconnect();
}

}  // namespace

PurchaseReceipt& PurchaseReceipt::getInstance() {
    static PurchaseReceipt instance;
    return instance;
}

std::string PurchaseReceipt::write(ServerOperations& packet, const MonetizationObject& bundle) {
    _open = {bundle.id, std::to_string(int64_t(GameClock::serverNow()))};
    packet.setVariable(PLAYER_DATA_CATEGORY, LAST_PURCHASE,
                       ServerValue::Map{{"bundle", _open->bundle}, {"time", _open->time}});
    return _open->time;
}

bool PurchaseReceipt::onAnswered(const std::string& time) {
    if (!_open || _open->time != time) return false;
    _open.reset();
    SavedGame::getInstance().progress().player.lastPurchase = time;
    return true;
}

void PurchaseReceipt::read(const CommandResult& result) {
    _open.reset();
    const auto* variable = result.as<GetVarResponse>();
    if (variable && variable->Value.isMap())
        _open = {variable->Value.text("bundle"), variable->Value.text("time")};
}

// The server's copy has what it could give itself: gates and bonus levels are opened by the game.
void PurchaseReceipt::settle(ServerOperations& packet, bool isServersCopy) {
    if (!_open) return;
    const Receipt receipt = *std::exchange(_open, std::nullopt);
    const MonetizationManager* catalogue = engine().EngineMonetizationManager();
    const MonetizationObject* bundle = catalogue ? catalogue->getObjectById(receipt.bundle) : nullptr;
    const std::string& lastPurchase = SavedGame::getInstance().progress().player.lastPurchase;
    const bool hasGoods = isServersCopy ? bundle && bundle->amount > 0 : lastPurchase == receipt.time;
    if (bundle && !hasGoods)
        packet.incrementConcurrentVariable(PREMIUM_CURRENCY, int(bundle->cost), onSettled);
    packet.setVariable(PLAYER_DATA_CATEGORY, LAST_PURCHASE, receipt.time, onSettled);
}
