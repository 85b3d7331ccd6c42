// The shops: energy, abilities and Dedazir. What each row of a shop shows is what its button sells.

#include "dialogs/interstitial_popup.h"
#include "dialogs/popup_tools.h"
#include "dialogs/purchase.h"
#include "economy/abilities.h"
#include "economy/energy_system.h"
#include "economy/monetization_library.h"
#include "economy/monetization_manager.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "platform/numbers.h"
#include "player/saved_game.h"
#include "popups/popup_group.h"
#include "server/data_layer.h"
#include "server/telemetry_manager.h"

using namespace PopupTools;

namespace {

// The pressed button is args[0], and what fillRows() or fillAbility() hung on it is args[1]. Null
// when the button carries nothing.
MonetizationObject* entryOf(const ActionArgs& args) {
    return args.size() > 1 ? args[1].object<MonetizationObject>() : nullptr;
}

// A row has its number behind the names of its elements.
void fillRows(Popup& popup, const std::string& shop, const std::string& catalogueWord, int rows,
              const std::string& currency = "") {
    // Rows count from 1, as the element names do. For the shop "energy", row 2 is the button
    // "ui_popup_button_buy_energy2" with the texts "txt_add_energy_amount2" and
    // "txt_add_energy_cost2".
    for (int row = 1; row <= rows; ++row) {
        const std::string number = std::to_string(row);
        // The catalogue has its own word, apart from the one in the element names: all abilities
        // share the rows called "ability" but are looked up under different words.
        MonetizationObject* entry = forSale(catalogueWord + MonetizationLibrary::GENERIC_PACK + number);
        PopupButton* button = popup.findButton("ui_popup_button_buy_" + shop + number);
        if (!button) continue;
        // Set both ways, because the ability shop fills the same rows for one ability after
        // another, and a row hidden for the first may have something to sell for the next.
        button->setVisible(entry);
        if (!entry) continue;
        popup.write("txt_add_" + shop + "_amount" + number, "+" + std::to_string(entry->amount));
        popup.write("txt_add_" + shop + "_cost" + number, currency + Numbers::toText(entry->cost));
        // The buy action reads this same entry back through entryOf().
        button->setActionArgs({entry});
    }
}

// --- Dedazir ---

void fillDedazir(Popup& popup, const ActionArgs&) {
    TelemetryManager::addData(TelemetryMetric::SCREEN_BUY_DEDAZIR);
    popup.say("txt_add_dedazir_title", "PopupAddDedazirTitle");
    // Written at each opening, since a failed purchase leaves "DedazirNoStore" in its place.
    popup.say("txt_add_dedazir_note", "DedazirWhere");
    // Prices here carry a dollar sign; the energy and ability rows pass no currency.
    fillRows(popup, "dedazir", MonetizationLibrary::MON_TYPE_DEDAZIR, 4, "$");
}

void actionBuyDedazir(const ActionArgs& args) {
    // A Ref, also captured by the answer below, so the pack lives until the purchase has been
    // decided, whatever happens to the button.
    const Ref<MonetizationObject> pack = entryOf(args);
    if (!pack) return;
    engine().EngineMonetizationManager()->purchase(*pack, [pack](bool isPaid) {
        if (!isPaid) {
            // Looked up when the answer comes, as the shop may be gone by then. If it is still
            // there it stays open and its note tells what happened.
            Popup* shop = popups().getPopup(PopupManager::POPUP_ADD_DEDAZIR);
            return shop ? shop->say("txt_add_dedazir_note", "DedazirNoStore") : void();
        }
        // Nothing is given before the purchase is confirmed, and the save comes last so that it
        // holds the new balance.
        SavedGame::getInstance().addDedazir(pack->amount);
        // hidePopup() is not told which popup to hide, so without this question it could close
        // another one that has opened since.
        if (popups().isShowing(PopupManager::POPUP_ADD_DEDAZIR)) popups().hidePopup();
        refreshHud();
        DataLayer::getInstance().save();
    });
}

// --- energy ---

void fillEnergy(Popup& popup, const ActionArgs&) {
    TelemetryManager::addData(TelemetryMetric::SCREEN_BUY_ENERGY);
    popup.say("txt_add_energy_title", "PopupAddEnergyTitle");
    fillRows(popup, "energy", MonetizationLibrary::MON_TYPE_ENERGY, 3);

    const EnergySystem& energy = *GombleEngine::sEnergySystem;
    popup.write("txt_trade_hearts_cost", energy.heartCost());
    popup.write("txt_trade_hearts_amount", energy.energyAmount());
    // The order is energy, then hearts; actionTradeHearts() reads them as args[1] and args[2],
    // behind the button itself.
    if (PopupButton* trade = popup.findButton("ui_popup_button_trade_hearts")) {
        trade->setActionArgs({energy.energyAmount(), energy.heartCost()});
    }
}

void actionBuyEnergy(const ActionArgs& args) {
    const Ref<MonetizationObject> entry = entryOf(args);
    // What is bought is handed over as a function for buy() to run. It holds its own reference to
    // the entry, so the amount can still be read then.
    buy({.entry = entry, .give = [entry] { GombleEngine::sEnergySystem->buyEnergy(entry->amount); }});
}

// Relies on both arguments that fillEnergy() hangs on the button.
void actionTradeHearts(const ActionArgs& args) {
    const int energy = args[1].integer(), hearts = args[2].integer();
    // The hearts are paid first. If that is refused, no energy is given and the player is told
    // why.
    if (!payHearts(hearts)) {
        return popups().showPopup(PopupManager::POPUP_NOT_ENOUGH_HEARTS);
    }
    TelemetryManager::addData(TelemetryMetric::ENERGY_TRADE_HEART);
    GombleEngine::sEnergySystem->buyEnergy(energy);
    popups().hidePopup();
    refreshHud();
    DataLayer::getInstance().save();
}

// --- abilities ---

void fillAbility(Popup& popup, const ActionArgs& args) {
    // Without an argument or with an unknown name the rows stay as they are, and only the bundle
    // below is filled in.
    const FamilyAbility* ability = args.empty() ? nullptr : findAbility(&FamilyAbility::name, args[0].text());
    if (ability) {
        TelemetryManager::addData(ability->buyMetric);
        popup.say("txt_add_ability_title", ability->buyTitle);
        LocManager::getInstance().registerVar("abilitytype", ability->name);
        fillRows(popup, "ability", ability->catalogueWord, 3);
        // Each placeholder takes the ability's small icon from this same popup, so row 2 fills
        // "ui_popup_ability_placeholder2".
        for (const char* row : {"1", "2", "3"}) {
            popup.replaceImage(std::string("ui_popup_ability_placeholder") + row,
                               popup.findImageObject(std::string("ui_popup_small_icon_") + ability->picture));
        }
    }
    // The bundle is the same whichever ability was asked for. An amount of 3 is written as "3 "
    // and then the text for "of each".
    MonetizationObject* bundle = forSale(MonetizationLibrary::POWERUP_BUNDLE1);
    PopupButton* button = popup.findButton("ui_popup_button_buy_ability_bundle");
    if (!bundle || !button) return;
    popup.write(
        "txt_add_ability_bundle_amount",
        std::to_string(bundle->amount) + " " + LocManager::getInstance().getStringByID("PopupAbilityOfEach"));
    popup.write("txt_add_ability_bundle_cost", bundle->cost);
    button->setActionArgs({bundle});
}

// Whoever has looked at the charges before sees the new ones.
void showCharges() {
    // Runs after a purchase of charges; without an interstitial popup there is nothing to update.
    if (InterstitialPopup* interstitial = getInterStilialPopup()) interstitial->updatePowers();
}

// The entry says which ability it is of, and so does an offer: "magnet_pack_2", "magnet_sale_50".
void actionBuyAbility(const ActionArgs& args) {
    const Ref<MonetizationObject> entry = entryOf(args);
    // Only the part before the first underscore counts: "magnet_pack_2" gives "magnet", which is
    // then compared with the catalogue words. A type without an underscore is compared whole, and
    // an unknown word sells nothing.
    const FamilyAbility* ability =
        entry ? findAbility(&FamilyAbility::catalogueWord, entry->type.substr(0, entry->type.find('_')))
              : nullptr;
    if (!ability) return;
    buy({.entry = entry, .give = [=] { ability->addCharges(entry->amount); }, .then = showCharges});
}

void actionBuyAbilityBundle(const ActionArgs& args) {
    const Ref<MonetizationObject> entry = entryOf(args);
    buy({.entry = entry,
         .give =
             [entry] {
                 // The amount is not divided: a bundle of 3 adds 3 charges to every ability.
                 for (const FamilyAbility& ability : ABILITIES) ability.addCharges(entry->amount);
             },
         .then = showCharges});
}

}  // namespace

// The set-ups hang on the buttons what the actions later read by position, so a change to those
// arguments has to be made on both sides.
PopupGroup shopPopups() {
    return {
        .setUps = {{PopupManager::POPUP_ADD_DEDAZIR, fillDedazir},
                   {PopupManager::POPUP_ADD_ENERGY, fillEnergy},
                   {PopupManager::POPUP_ADD_ABILITY, fillAbility}},
        .actions = {PopupGroup::action<actionBuyDedazir>("actionBuyDedazir"),
                    PopupGroup::action<actionBuyEnergy>("actionBuyEnergy"),
                    PopupGroup::action<actionTradeHearts>("actionTradeHearts"),
                    PopupGroup::action<actionBuyAbility>("actionBuyAbility"),
                    PopupGroup::action<actionBuyAbilityBundle>("actionBuyAbilityBundle")},
    };
}
