#include "server/purchase_receipt.h"

#include "economy/lasting_goods.h"
#include "economy/monetization_manager.h"
#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "platform/numbers.h"
#include "player/saved_game.h"
#include "server/journal.h"
#include "server/login.h"
#include "server/server_operations.h"
#include "server/server_variable_library.h"
#include "server/shared_constants.h"

using namespace SharedConstants;
using ServerVariableLibrary::LAST_PURCHASE;

PurchaseReceipt& PurchaseReceipt::getInstance() {
    static PurchaseReceipt instance;
    return instance;
}

std::string PurchaseReceipt::write(ServerOperations& packet, const MonetizationObject& bundle) {
    const std::string time = std::to_string(int64_t(GameClock::serverNow()));
    packet.setVariable(PLAYER_DATA_CATEGORY, LAST_PURCHASE,
                       ServerValue::Map{{"bundle", bundle.id},
                                        {"time", time},
                                        {"balance", std::to_string(SavedGame::getInstance().getDedazir())}},
                       [this, time](const CommandResult& result) {
                           if (result.isRefused()) _unwritten = time;
                       });
    return time;
}

// Until the server has heard of the goods another machine may have been paid back, if it finds a receipt.
void PurchaseReceipt::onAnswered(const std::string& time, const MonetizationObject& bundle, bool isBought) {
    SavedGame::getInstance().progress().player.lastPurchase = time;
    if (!isBought || bundle.amount > 0 || time == _unwritten) return;
    Journal::getInstance().add({.kind = Journal::KEEP_PURCHASE,
                                .about = time,
                                .amount = int(bundle.cost),
                                .level = SavedGame::getInstance().progress().completedActs(),
                                .name = bundle.type});
}

void PurchaseReceipt::read(const CommandResult& result) {
    _open.reset();
    const auto* variable = result.as<GetVarResponse>();
    if (!variable || !variable->Value.isMap()) return;
    const std::string balance = variable->Value.text("balance");
    _open = {variable->Value.text("bundle"), variable->Value.text("time"),
             balance.empty() ? std::nullopt : std::optional(Numbers::toInteger(balance))};
}

void PurchaseReceipt::readBalance(const CommandResult& result) {
    const auto* variable = result.as<GetVarResponse>();
    _balance = variable ? variable->Value.integer() : 0;
}

// The balance may have been another one than the game knew. With less than the price left, only a difference
// of just the price says that it was taken: too little may have been the reason to refuse.
bool PurchaseReceipt::isPaid(const Receipt& receipt, int price) const {
    if (!receipt.balance) return true;  // of an older game
    const int missing = *receipt.balance - _balance;
    return missing == price || (missing > 0 && _balance >= price);
}

void PurchaseReceipt::settle(const std::string& player, const std::string& lastHere) {
    SavedGame& game = SavedGame::getInstance();
    Journal& journal = Journal::getInstance();
    int back = 0;
    // Another machine was paid back: what is here, the goods or the price, is here a second time. Unless the
    // same goods have been paid for there since.
    for (const Journal::Errand& kept : journal.errandsOf(player, Journal::KEEP_PURCHASE)) {
        if (kept.packet || (_open && _open->time == kept.about)) continue;
        if (!hasForGood(game.progress(), kept.name, kept.level).value_or(false)) back -= kept.amount;
        journal.remove(Journal::KEEP_PURCHASE, kept.about, kept.level);
    }
    if (const auto receipt = std::exchange(_open, std::nullopt)) {
        const MonetizationManager* catalogue = engine().EngineMonetizationManager();
        const MonetizationObject* bundle = catalogue ? catalogue->getObjectById(receipt->bundle) : nullptr;
        const bool hasGoods = receipt->time == lastHere || (bundle && bundle->amount > 0);
        if (bundle && !hasGoods && isPaid(*receipt, int(bundle->cost))) {
            back += int(bundle->cost);
            journal.add(
                {.kind = Journal::KEEP_PURCHASE, .about = receipt->time, .amount = int(bundle->cost)});
        }
        game.progress().player.lastPurchase = receipt->time;
    }
    if (back) game.setDedazir(std::max(0, game.getDedazir() + back));
}
