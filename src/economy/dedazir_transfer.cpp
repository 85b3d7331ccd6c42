#include "economy/dedazir_transfer.h"

#include "economy/monetization_object.h"
#include "engine/settings.h"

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

// There is no social network to be connected to yet.
bool DedazirTransfer::isUsingPremiumCurrency() const {
    return false;
}

void DedazirTransfer::purchaseBundle(Answer answer, const Ref<MonetizationObject>&) {
    answer(false);
}

void DedazirTransfer::spendDedazir(Answer answer, unsigned) {
    answer(false);
}

void DedazirTransfer::getDedazir(std::function<void()>) {}
