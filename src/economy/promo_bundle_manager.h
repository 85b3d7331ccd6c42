#pragma once

#include "economy/promo_bundle_object.h"
#include "platform/xml.h"

// Offers at a lower price, from data/promoBundles.xml: now and then one for abilities and
// energy over the chapter menu, and one for themes at every few visits of the editor.
class PromoBundleManager final : public Object {
public:
    static constexpr const char* BUNDLE_TYPE_CONSUMABLE = "consumable";
    static constexpr const char* BUNDLE_TYPE_EDITOR = "editor";

    explicit PromoBundleManager(const Xml& document) : _xml(document) {}

    // Once the catalogue is there, which has the prices.
    void loadPromoBundles();

    Ref<PromoBundleObject> getRandomConsumableBundle() const;
    double probability_Consumable() const { return _probability_Consumable; }  // at each chapter menu, 0 to 1

    // A slot of the builder screen was opened: every showEvery_Editor-th time an offer is due.
    void updateEditorBundleDisplayStatus();
    bool displayEditorBundle() const { return _displayEditorBundle; }
    // With one or two themes that are still locked; null when there is nothing to offer.
    // The next one is due only after further visits.
    Ref<PromoBundleObject> getRandomEditorBundle();

private:
    using Bundles = std::vector<Ref<PromoBundleObject>>;
    static Ref<PromoBundleObject> pick(const Bundles& bundles);

    Xml _xml;
    Bundles _promoConsumableBundles;
    Bundles _promoEditorBundles;
    int _showEvery_Editor = 0;
    double _probability_Consumable = 0;
    bool _displayEditorBundle = false;
};
