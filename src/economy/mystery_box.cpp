#include "economy/mystery_box.h"

#include "platform/numbers.h"

MysteryBox::MysteryBox(int probability, const Xml& lootBox) : _probability(probability), _lootInfo(lootBox) {
    for (const Xml& loot : lootBox.children("loot")) {
        _lootList.emplace_back(loot.attribute("type"), Numbers::toInteger(loot.attribute("amount")));
    }
}

void MysteryBox::open() {
    _isOpen = true;
    for (Loot& loot : _lootList) loot.open();
}
