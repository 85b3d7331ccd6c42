#pragma once

#include "economy/mystery_box.h"

class LootTable;

// The bonus level of an act. The engine root has none until bonus levels exist.
class BonusLevelManager : public Object {
public:
    // The level that is played is a bonus level.
    virtual bool isBonusLevel() const = 0;
    virtual void setBonusLevel(bool isBonusLevel) = 0;

    virtual void initBonusLevel() = 0;  // a new try: which power-ups are there

    // What is in the power-ups: those of the last load again, or new ones.
    virtual bool usePreviousMysteryBoxes() const = 0;
    virtual Ref<MysteryBox> getPreviousRewardBoxById(const std::string& powerUp) = 0;
    virtual LootTable* rewardLootTable() const = 0;
    virtual void addRewardBox(const Ref<MysteryBox>& box) = 0;  // the player has caught it
};
