#pragma once

#include "economy/loot_table.h"

#include <vector>

// A present for each day on which the player comes back, five days long, then again from
// the first. A day without a visit ends the row.
class DailyRewardManager final : public Object {
public:
    void loadLootTables(const Xml& document);

    // The box that is due now, closed; null when there is none. Asking takes it.
    Ref<MysteryBox> checkForDailyReward();
    // Notes what was in it: another machine may give the present of the same day.
    static void open(MysteryBox& box);

    int dailyRewardLevel() const;  // the day reached, 1 to 5; 0 before the first present

private:
    enum Action { ACTION_NOTHING, ACTION_REWARD, ACTION_RESET };
    static Action actionAfter(double milliseconds);
    Ref<MysteryBox> give(int day);

    std::vector<Ref<LootTable>> _lootTables;  // one for each day
};
