#include "dialogs/purchase.h"

#include "board/menu_hud.h"
#include "dialogs/popup_tools.h"
#include "economy/lasting_goods.h"
#include "economy/monetization_manager.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "platform/log.h"
#include "player/saved_game.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "server/data_layer.h"
#include "server/dedazir_transfer.h"
#include "server/journal.h"
#include "server/login.h"
#include "server/telemetry_manager.h"
#include "sound/sound_manager.h"
#include "ui/loading_animation.h"

using namespace PopupTools;

namespace {

void finish(const Purchase& purchase) {
    const DataLayer::Together together;
    if (purchase.then) purchase.then();
    refreshHud();
    if (GombleEngine::sMenuHud) GombleEngine::sMenuHud->animateDedazirSpend(int(purchase.entry->cost));
    DataLayer::getInstance().save();
}

void buyHere(const Purchase& purchase) {
    const DataLayer::Together together;  // the price, and what it buys
    const MonetizationObject& entry = *purchase.entry;
    if (purchase.closesPopup) popups().hidePopup();
    SavedGame::getInstance().removeDedazir(int(entry.cost));
    const Progress& progress = SavedGame::getInstance().progress();
    const int acts = progress.completedActs();
    if (hasForGood(progress, entry.type, acts))
        Journal::getInstance().add(
            {.kind = Journal::PAY_ALONE, .about = entry.type, .amount = int(entry.cost), .level = acts});
    if (purchase.give) purchase.give();
    TelemetryManager::addData(TelemetryMetric::PURCHASE_PREFIX + entry.name());
    finish(purchase);
}

// One at a time: a popup about the line may free the buttons before the answer, and who presses again would
// pay twice.
void buyOnServer(const Purchase& purchase) {
    static Weak<BusySign> underWay;
    if (underWay) return;
    // The goods are the player's, wherever he is by then.
    const Ref<BusySign> busySign = make<BusySign>(screens() ? screens()->currentMenuScreen() : nullptr);
    underWay = busySign;
    const Weak<Visit> visit = &Visit::current();
    const Popup* shown = popups().getCurrentPopupDisplayed();
    const std::string popup = shown ? shown->name() : "";
    DataLayer::getInstance().save();
    DedazirTransfer::getInstance().purchaseBundle(
        [=](bool isBought) {
            busySign->end();
            underWay = nullptr;
            // Who has lost the server is told so, and may have enough.
            if (!isBought) return visit && Login::getInstance().isConnected() ? offerDedazir() : void();
            if (visit && purchase.closesPopup) popups().dismiss(popup);
            SoundManager::getInstance().playDinerosSpend();
            finish(purchase);
        },
        purchase.entry);
}

}  // namespace

MonetizationObject* forSale(const std::string& type) {
    const MonetizationManager* catalogue = engine().EngineMonetizationManager();
    return catalogue ? catalogue->getObjectByType(type) : nullptr;
}

void buy(const Purchase& purchase) {
    if (!purchase.entry) return Log::warn("purchase", "the catalogue doesn't have what a button sells");
    if (int(purchase.entry->cost) > SavedGame::getInstance().getDedazir()) return offerDedazir();
    DedazirTransfer::getInstance().isUsingPremiumCurrency() ? buyOnServer(purchase) : buyHere(purchase);
}

void offerDedazir() {
    LocManager& texts = LocManager::getInstance();
    texts.registerVar("dedazirtitle", texts.getStringByID("DedazirNotEnoughTitle"));
    SoundManager::getInstance().playSoundById("ui_button");
    popups().showPopup(PopupManager::POPUP_ADD_DEDAZIR);
}
