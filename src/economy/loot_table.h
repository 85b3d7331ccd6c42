#pragma once

#include "economy/mystery_box.h"

// Boxes with their chances.
class LootTable : public Object {
public:
    virtual Ref<MysteryBox> getMysteryBox() = 0;  // one by chance; null when none was drawn
};
