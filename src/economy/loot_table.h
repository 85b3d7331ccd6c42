#pragma once

#include "economy/mystery_box.h"

#include <string>

// The boxes that data/loot_tables.xml lists under one ID, with their chances.
class LootTable final : public Object {
public:
    static constexpr int LOW_PROBABILITY = 1;
    static constexpr int HIGH_PROBABILITY = 100;

    LootTable(const std::string& id, const Xml& document);

    // A new one by chance. None when the chances add up to less than the draw, a number
    // from 1 to 100.
    Ref<MysteryBox> getMysteryBox() const;
    Ref<MysteryBox> getMysteryBox(int draw) const;

private:
    std::vector<Ref<MysteryBox>> _mysteryBoxes;
};
