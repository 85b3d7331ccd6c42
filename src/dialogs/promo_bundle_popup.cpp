#include "dialogs/promo_bundle_popup.h"

#include "dialogs/popup_tools.h"
#include "economy/abilities.h"
#include "economy/promo_bundle_manager.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "popups/popup_group.h"
#include "story/mission_manager.h"

namespace {

// What is shown of an option whatever is in it; its number in tags is 1 or 2.
constexpr const char* OPTION[] = {"txt_buy_promo_option_%_cost", "ui_popup_button_buy_theme_%",
                                  "ui_popup_buybutton_frame_option_%", "ui_popup_dinero_option_%"};
constexpr const char* THEME_OPTION[] = {"txt_exclusive_items_%", "sale_editor_tag_%"};

std::string of(const std::string& option, std::string name) {
    const bool isTag = name.find("tag") != std::string::npos;
    return name.replace(name.find('%'), 1, isTag ? (option == "one" ? "1" : "2") : option);
}

}  // namespace

void PromoBundlePopup::onDisplay() {
    Popup::onDisplay();
    if (!_bundle) return;
    say("txt_buy_theme_text", _bundle->textID);
    write("txt_buy_theme_sales_percentage", Value(_bundle->salePercentage).text() + "%");
    const std::vector<PromoItem>& items = _bundle->items;
    showOption("one", items.empty() ? nullptr : &items[0]);
    showOption("two", items.size() > 1 ? &items[1] : nullptr);
}

void PromoBundlePopup::showOption(const std::string& option, const PromoItem* item) {
    const bool isTheme = _bundle->type == PromoBundleManager::BUNDLE_TYPE_EDITOR;
    const MonetizationObject* entry = item ? item->monetizationObject.get() : nullptr;
    for (const char* name : OPTION) show(of(option, name), entry);
    for (const char* name : THEME_OPTION) show(of(option, name), entry && isTheme);

    const std::string picture = "sale_option_" + option + "_", text = "txt_buy_promo_option_" + option + "_";
    for (const auto& image : imageArray()) {
        if (image->name().starts_with(picture)) image->setVisible(false);
    }
    show(text + PromoBundleManager::BUNDLE_TYPE_EDITOR, false);
    show(text + PromoBundleManager::BUNDLE_TYPE_CONSUMABLE, false);
    if (!entry) return;

    LocManager& texts = LocManager::getInstance();
    std::string words = "+" + std::to_string(entry->amount);
    if (item->type == PromoItem::CONSUMABLE_TYPE_ABILITY_PACK) {
        words += " " + texts.getStringByID("PopupAbilityOfEach");
    }
    show(picture + (isTheme ? "chapter_" + std::to_string(item->chapter) : item->name));
    show(text + _bundle->type);
    write(text + _bundle->type, isTheme ? texts.getStringByID(item->textID) : words);
    write("txt_buy_promo_option_" + option + "_cost", entry->cost);
    if (PopupButton* button = findButton("ui_popup_button_buy_theme_" + option)) {
        button->setActionArgs({item->monetizationObject.get(), item->type, item->chapter});
    }
}

using namespace PopupTools;

namespace {

void fillPromoBundle(Popup& popup, const ActionArgs& args) {
    auto* promo = dynamic_cast<PromoBundlePopup*>(&popup);
    if (promo && !args.empty()) promo->setBundle(args[0].object<PromoBundleObject>());
}

// Sold as the shop of its kind sells it. The arguments: the button, the entry, its kind and chapter.
void actionBuyPromoItem(const ActionArgs& args) {
    if (!as<PromoBundlePopup>(popups().getCurrentPopupDisplayed()) || args.size() < 4) return;
    const std::string kind = args[2].text();
    popups().callAction(kind == PromoItem::CONSUMABLE_TYPE_ABILITY        ? "actionBuyAbility"
                        : kind == PromoItem::CONSUMABLE_TYPE_ABILITY_PACK ? "actionBuyAbilityBundle"
                        : kind == PromoItem::CONSUMABLE_TYPE_ENERGY       ? "actionBuyEnergy"
                                                                          : "actionBuyTheme",
                        {args[0], args[1], args[3]});
}

}  // namespace

PopupGroup promoPopups() {
    return {
        .kinds = {{PopupManager::POPUP_BUY_PROMO_BUNDLE, PopupGroup::create<PromoBundlePopup>}},
        .setUps = {{PopupManager::POPUP_BUY_PROMO_BUNDLE, fillPromoBundle}},
        .actions = {PopupGroup::action<actionBuyPromoItem>("actionBuyPromoItem")},
    };
}
