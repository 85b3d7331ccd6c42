#include "server/dedazir_transfer.h"

#include "economy/monetization_manager.h"
#include "engine/gomble_engine.h"
#include "engine/settings.h"
#include "platform/loop.h"
#include "platform/numbers.h"
#include "player/saved_game.h"
#include "server/data_layer.h"
#include "server/login.h"
#include "server/purchase_receipt.h"
#include "server/server_comm.h"
#include "server/server_transfer_manager.h"
#include "server/shared_constants.h"
#include "server/telemetry_manager.h"
#include "server/variable_loader.h"
#include "social/social_network.h"

namespace {

void take(const PurchaseResponse& purchase) {
    for (const GetVarResponse& variable : purchase.modifiedVars) {
        if (variable.VarName == SharedConstants::PREMIUM_CURRENCY) {
            SavedGame::getInstance().setDedazir(variable.Value.integer());
        } else {
            VariableLoader::getInstance().addItem(variable);
        }
    }
}

}  // namespace

DedazirTransfer& DedazirTransfer::getInstance() {
    static DedazirTransfer instance;
    return instance;
}

bool DedazirTransfer::isPremiumCurrencyApplication() const {
    static const bool isOne = [] {
        const std::string id = Settings::text("socialApplicationId");
        return !id.empty() && (id == Settings::text("productionApplicationId") ||
                               id == Settings::text("testApplicationId") ||
                               id == Settings::text("developmentApplicationId"));
    }();
    return isOne;
}

bool DedazirTransfer::isUsingPremiumCurrency() const {
    return SocialNetwork::isConnectedToFacebook() && isPremiumCurrencyApplication();
}

// The server gives the goods of a bundle itself, and tells what has changed. When it doesn't tell, they may
// be there or not: only a new sign-in can say, so the game goes on without the server until then.
void DedazirTransfer::purchaseBundle(Answer answer, const Ref<MonetizationObject>& bundle) {
    if (!Login::getInstance().isConnected()) return answer(false);
    const Ref<CommandPacket> packet = ServerComm::getInstance().startTransaction();
    const std::string receipt = PurchaseReceipt::getInstance().write(*packet, *bundle);
    const auto onAnswer = [=](const CommandResult& result) {
        Login::getInstance().manageError(result);
        if (!result.isAnswered) Login::getInstance().onConnectionLost();
        if (!result.isAnswered || !PurchaseReceipt::getInstance().onAnswered(receipt)) return answer(false);
        const auto* purchase = result.as<PurchaseResponse>();
        if (!purchase || purchase->modifiedVars.empty()) {
            DataLayer::getInstance().save();  // writes over the receipt
            return answer(false);
        }
        take(*purchase);
        TelemetryManager::addData(TelemetryMetric::PURCHASE_PREFIX + bundle->name());
        answer(true);
    };
    packet->purchase(Numbers::toInteger(bundle->id), onAnswer);
    packet->commit();
}

void DedazirTransfer::spendDedazir(Answer answer, unsigned amount) {
    if (!Login::getInstance().isConnected()) return answer(false);
    ServerComm::getInstance().spend(amount, [answer](const CommandResult& result) {
        Login::getInstance().manageError(result);
        const auto* spend = result.as<SpendResponse>();
        answer(spend && spend->success);
    });
}

void DedazirTransfer::getDedazir(std::function<void()> answer) {
    _callbackFunction = std::move(answer);
    const auto ask = [](ServerOperations& server) {
        server.getConcurrentVariable(SharedConstants::PREMIUM_CURRENCY, [](const CommandResult& result) {
            Login::getInstance().manageError(result);
            if (!DedazirTransfer::getInstance().isPremiumCurrencyApplication()) return;
            // A player whom the server has no balance of starts at 0; after any other error the last
            // one known still holds.
            if (const auto* variable = result.as<GetVarResponse>()) {
                SavedGame::getInstance().setDedazir(variable->Value.integer());
            } else if (result.isMissingData()) {
                SavedGame::getInstance().setDedazir(0);
            }
        });
    };
    ServerTransferManager::getInstance().joinOrSend(ask, [this](const PacketResult& result) {
        if (!result.ok) Login::getInstance().manageError(result.error);
        if (const auto done = std::exchange(_callbackFunction, nullptr)) done();
    });
}

void DedazirTransfer::settleMobilePurchases() {
    const Ref<MonetizationManager> catalogue = engine().EngineMonetizationManager();
    if (!catalogue || catalogue->mobileTransactionList().empty()) return;
    const size_t count = catalogue->mobileTransactionList().size();
    const auto spendAll = [&](ServerOperations& server) {
        for (const std::string& id : catalogue->mobileTransactionList()) {
            if (const MonetizationObject* bundle = catalogue->getObjectById(id)) {
                server.spend(unsigned(bundle->cost));
            }
        }
    };
    // Without an answer they may have been paid for, and nobody pays twice.
    ServerTransferManager::getInstance().joinOrSend(spendAll, [catalogue, count](const PacketResult& result) {
        if (!result.ok && result.isAnswered) return;
        catalogue->emptyMobileTransactions(count);
        Loop::post([] { DataLayer::getInstance().save(); });  // once the progress is complete
    });
}
