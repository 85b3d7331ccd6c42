#include "economy/loot_table.h"

#include "economy/weighted_pick.h"
#include "platform/numbers.h"
#include "platform/random.h"

LootTable::LootTable(const std::string& id, const Xml& document) {
    for (const Xml& table : document.children("loot_table")) {
        if (table.attribute("ID") != id) continue;
        for (const Xml& box : table.children("loot_box")) {
            _mysteryBoxes.push_back(make<MysteryBox>(Numbers::toInteger(box.attribute("probability")), box));
        }
    }
}

Ref<MysteryBox> LootTable::getMysteryBox() const {
    return getMysteryBox(Random::shared().between(LOW_PROBABILITY, HIGH_PROBABILITY));
}

Ref<MysteryBox> LootTable::getMysteryBox(int draw) const {
    const Ref<MysteryBox>* box =
        weightedPick(_mysteryBoxes, draw, [](const auto& each) { return each->probability(); });
    return box ? (*box)->copy() : nullptr;
}
