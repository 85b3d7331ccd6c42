#pragma once

#include "economy/loot.h"
#include "platform/object.h"
#include "platform/xml.h"

#include <vector>

// Loots that come together. A power-up shows the first one.
class MysteryBox final : public Object {
public:
    MysteryBox(int probability, const Xml& lootBox);

    // Gives what is inside to the player, once. Saving is the caller's.
    void open();
    bool isOpen() const { return _isOpen; }
    Ref<MysteryBox> copy() const { return make<MysteryBox>(_probability, _lootInfo); }

    std::vector<Loot>& loots() { return _lootList; }
    const std::vector<Loot>& loots() const { return _lootList; }
    int probability() const { return _probability; }  // its share of 100

private:
    int _probability;
    bool _isOpen = false;
    Xml _lootInfo;
    std::vector<Loot> _lootList;
};
