#pragma once

#include "economy/promo_bundle_object.h"
#include "popups/popup.h"

// An offer: two things side by side, or one theme of the level editor.
class PromoBundlePopup final : public Popup {
public:
    using Popup::Popup;

    PromoBundleObject* bundle() const { return _bundle.get(); }
    void setBundle(PromoBundleObject* bundle) { _bundle = bundle; }

    void onDisplay() override;

private:
    // "one" or "two"; without an item nothing of it is shown.
    void showOption(const std::string& option, const PromoItem* item);

    Ref<PromoBundleObject> _bundle;
};
