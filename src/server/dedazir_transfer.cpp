#include "server/dedazir_transfer.h"

#include "economy/monetization_manager.h"
#include "engine/gomble_engine.h"
#include "engine/settings.h"
#include "platform/numbers.h"
#include "player/saved_game.h"
#include "server/data_layer.h"
#include "server/journal.h"
#include "server/login.h"
#include "server/purchase_receipt.h"
#include "server/server_transfer_manager.h"
#include "server/server_variable_library.h"
#include "server/shared_constants.h"
#include "server/telemetry_manager.h"
#include "server/variable_loader.h"
#include "social/social_network.h"

namespace {

// What was spent or won while the answer was on its way counts on top of it.
void take(const PurchaseResponse& purchase) {
    Progress& progress = SavedGame::getInstance().progress();
    Journal& journal = Journal::getInstance();
    const Amounts since = changesSince(journal.amountsUnderWay(), amountsOf(progress));
    Amounts ofThese;
    for (const GetVarResponse& variable : purchase.modifiedVars) {
        const bool isBalance = variable.VarName == SharedConstants::PREMIUM_CURRENCY;
        const std::string name = isBalance ? ServerVariableLibrary::NUMBER_DEDAZIR : variable.VarName;
        isBalance ? SavedGame::getInstance().setDedazir(variable.Value.integer())
                  : VariableLoader::getInstance().addItem(variable);
        journal.takeFromServer(name, variable.Value.integer());
        if (const auto change = since.find(name); change != since.end()) ofThese.insert(*change);
    }
    addAmounts(progress, ofThese);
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
    return Login::getInstance().isConnected() && SocialNetwork::isConnectedToFacebook() &&
           isPremiumCurrencyApplication();
}

// The server gives the goods of a bundle itself, and tells what has changed. When it doesn't tell, they may
// be there or not: only a new sign-in can say, so the game goes on without the server until then.
void DedazirTransfer::purchaseBundle(Answer answer, const Ref<MonetizationObject>& bundle) {
    if (!Login::getInstance().isConnected()) return answer(false);
    Journal::getInstance().sendWith([=, signIn = Login::getInstance().signIns()](ServerOperations& packet) {
        const std::string receipt = PurchaseReceipt::getInstance().write(packet, *bundle);
        packet.purchase(Numbers::toInteger(bundle->id), [=](const CommandResult& result) {
            Login::report(result);
            if (!result.isAnswered) {
                // One of an earlier sign-in fails when the next one comes.
                if (signIn == Login::getInstance().signIns()) Login::getInstance().onConnectionLost();
                return answer(false);
            }
            const auto* purchase = result.as<PurchaseResponse>();
            const bool isBought = purchase && !purchase->modifiedVars.empty();
            const DataLayer::Together together;  // the price, the goods and the receipt
            PurchaseReceipt::getInstance().onAnswered(receipt, *bundle, isBought);
            DataLayer::getInstance().save();
            if (isBought) {
                take(*purchase);
                TelemetryManager::addData(TelemetryMetric::PURCHASE_PREFIX + bundle->name());
            }
            answer(isBought);
        });
    });
}

void DedazirTransfer::getDedazir(Answer answer) {
    const auto isKnown = std::make_shared<bool>(false);
    const auto ask = [isKnown](ServerOperations& server) {
        server.getConcurrentVariable(
            SharedConstants::PREMIUM_CURRENCY, [isKnown](const CommandResult& result) {
                Login::report(result);
                // A player whom the server has no balance of starts at 0; after any other error the last
                // one known still holds.
                *isKnown = !result.hasFailed();
                if (!*isKnown || !DedazirTransfer::getInstance().isPremiumCurrencyApplication()) return;
                const auto* variable = result.as<GetVarResponse>();
                SavedGame::getInstance().setDedazir(variable ? variable->Value.integer() : 0);
            });
    };
    ServerTransferManager::getInstance().joinOrSend(ask, [=](const PacketResult& result) {
        if (!result.ok) Login::getInstance().manageError(result.error);
        answer(*isKnown);
    });
}
