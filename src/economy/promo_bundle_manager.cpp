#include "economy/promo_bundle_manager.h"

#include "economy/monetization_manager.h"
#include "economy/weighted_pick.h"
#include "engine/gomble_engine.h"
#include "platform/numbers.h"
#include "player/saved_game.h"
#include "server/data_layer.h"
#include "story/mission_manager.h"
#include "story/unlock_manager.h"

#include <optional>

namespace {

int draw() {
    return engine().RandomizerClass().between(1, 100);
}

PromoItem readItem(const Xml& element) {
    PromoItem item{
        .type = element.attribute("type"),
        .textID = element.text("textID"),
        .name = element.text("name"),
        .chapter = Numbers::toInteger(element.attribute("chapter")),
    };
    if (const MonetizationManager* catalogue = engine().EngineMonetizationManager()) {
        item.monetizationObject = catalogue->getObjectByType(element.text("monetizationName"));
    }
    return item;
}

Ref<PromoBundleObject> readBundle(const Xml& element) {
    const auto bundle = make<PromoBundleObject>();
    bundle->saleID = Numbers::toInteger(element.attribute("saleID"));
    bundle->type = element.text("type");
    bundle->textID = element.text("textID");
    bundle->salePercentage = element.number("sale");
    bundle->probability = element.number("probability");
    for (const Xml& item : element.child("Items").children("item")) bundle->items.push_back(readItem(item));
    return bundle;
}

// The chapter of the furthest act that is open.
int storyChapter() {
    UnlockManager* unlocks = engine().EngineUnlockManager();
    int furthest = 1;
    for (int chapter = 1; unlocks && chapter <= MissionManager::MAX_CHAPTERS; ++chapter) {
        for (int act = 1; act <= MissionManager::AMOUNT_ACTS_PER_CHAPTER; ++act) {
            if (unlocks->isActUnlock(chapter, act)) furthest = chapter;
        }
    }
    return furthest;
}

// With equal chances, whose remainder to 100 gives none.
std::optional<PromoItem> anyItem(const std::vector<PromoItem>& items) {
    if (items.empty()) return {};
    const PromoItem* item = weightedPick(items, draw(), [&](const auto&) { return 100 / int(items.size()); });
    return item ? std::optional(*item) : std::nullopt;
}

// A theme by its chapter; beyond the last one nothing is locked.
bool isThemeLocked(int chapter) {
    const std::vector<bool> unlocked = SavedGame::getInstance().getEditorThemeUnlock();
    return chapter >= 1 && chapter <= int(unlocked.size()) && !unlocked[chapter - 1];
}

// The one that the player needs next; once all from there on are open, any other.
std::optional<PromoItem> themeToOffer(const std::vector<PromoItem>& locked) {
    int next = storyChapter();
    while (next <= MissionManager::MAX_CHAPTERS && !isThemeLocked(next)) ++next;
    if (next > MissionManager::MAX_CHAPTERS) return anyItem(locked);
    const auto found = std::ranges::find(locked, next, &PromoItem::chapter);
    return found == locked.end() ? std::nullopt : std::optional(*found);
}

}  // namespace

void PromoBundleManager::loadPromoBundles() {
    for (const Xml& element : _xml.children("showEvery")) {
        if (element.attribute("type") == BUNDLE_TYPE_EDITOR) {
            _showEvery_Editor = Numbers::toInteger(element.text());
        }
    }
    for (const Xml& element : _xml.children("probability")) {
        if (element.attribute("type") == BUNDLE_TYPE_CONSUMABLE) {
            _probability_Consumable = Numbers::toNumber(element.text());
        }
    }
    for (const Xml& element : _xml.children("Bundle")) {
        const Ref<PromoBundleObject> bundle = readBundle(element);
        if (bundle->type == BUNDLE_TYPE_CONSUMABLE) _promoConsumableBundles.push_back(bundle);
        if (bundle->type == BUNDLE_TYPE_EDITOR) _promoEditorBundles.push_back(bundle);
    }
    _xml = {};
}

Ref<PromoBundleObject> PromoBundleManager::pick(const Bundles& bundles) {
    const Ref<PromoBundleObject>* bundle =
        weightedPick(bundles, draw(), [](const auto& each) { return each->probability; });
    return bundle ? *bundle : nullptr;
}

Ref<PromoBundleObject> PromoBundleManager::getRandomConsumableBundle() const {
    return pick(_promoConsumableBundles);
}

void PromoBundleManager::updateEditorBundleDisplayStatus() {
    SavedGame& progress = SavedGame::getInstance();
    if (!progress.getBuilderTutorialPlayed() || _showEvery_Editor < 1) return;
    if (progress.getEditorScreenViews() >= _showEvery_Editor - 1) {
        _displayEditorBundle = true;
    } else {
        progress.setEditorScreenViews(progress.getEditorScreenViews() + 1);
        DataLayer::getInstance().save();
    }
}

Ref<PromoBundleObject> PromoBundleManager::getRandomEditorBundle() {
    _displayEditorBundle = false;
    SavedGame::getInstance().setEditorScreenViews(0);
    DataLayer::getInstance().save();

    const Ref<PromoBundleObject> sale = pick(_promoEditorBundles);
    if (!sale) return nullptr;
    std::vector<PromoItem> locked = sale->items;
    std::erase_if(locked, [](const PromoItem& item) { return !isThemeLocked(item.chapter); });
    const std::optional<PromoItem> first = themeToOffer(locked);
    if (!first) return nullptr;
    std::erase_if(locked, [&](const PromoItem& item) { return item.chapter == first->chapter; });
    const std::optional<PromoItem> second = anyItem(locked);

    const auto offer = make<PromoBundleObject>();
    offer->saleID = sale->saleID;
    offer->type = sale->type;
    offer->salePercentage = sale->salePercentage;
    offer->textID = sale->textID;
    offer->probability = sale->probability;
    offer->items.push_back(*first);
    if (second) offer->items.push_back(*second);
    return offer;
}
