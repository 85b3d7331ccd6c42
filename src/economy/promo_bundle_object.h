#pragma once

#include "economy/monetization_object.h"

#include <vector>

// One thing of an offer.
struct PromoItem {
    static constexpr const char* CONSUMABLE_TYPE_ABILITY = "consumable_ability";
    static constexpr const char* CONSUMABLE_TYPE_ABILITY_PACK = "consumable_ability_pack";  // some of each
    static constexpr const char* CONSUMABLE_TYPE_ENERGY = "consumable_energy";

    std::string type;                            // of something that is used up; free for a theme
    std::string textID;                          // its label
    Ref<MonetizationObject> monetizationObject;  // null when it isn't for sale
    std::string name;                            // of something that is used up: which, and its picture
    int chapter = 0;                             // of a theme of the editor
};

// An offer: two things that are used up, or one or two themes of the level editor.
struct PromoBundleObject final : Object {
    int saleID = 0;
    std::string type;
    double salePercentage = 0;  // is only shown; the price is that of the catalogue
    std::string textID;
    double probability = 0;  // its share of 100
    std::vector<PromoItem> items;
};
