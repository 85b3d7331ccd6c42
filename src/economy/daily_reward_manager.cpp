#include "economy/daily_reward_manager.h"

#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "engine/notification_engine.h"
#include "player/saved_game.h"
#include "server/data_layer.h"
#include "server/journal.h"

void DailyRewardManager::loadLootTables(const Xml& document) {
    for (const char* id : {"daily1", "daily2", "daily3", "daily4", "daily5"}) {
        _lootTables.push_back(make<LootTable>(id, document));
    }
}

int DailyRewardManager::dailyRewardLevel() const {
    return std::clamp(SavedGame::getInstance().getDailyRewardLevel(), 0, int(_lootTables.size()));
}

DailyRewardManager::Action DailyRewardManager::actionAfter(double milliseconds) {
    struct TimeRange {
        Action action;
        double start, end;
    };
    // Nothing happens in the last second of a day.
    constexpr double DAY = GombleEngine::ONE_DAY, SECOND = 1000;
    constexpr TimeRange RANGES[] = {{ACTION_REWARD, DAY, 2 * DAY - SECOND},
                                    {ACTION_RESET, 2 * DAY, INFINITY}};
    for (const TimeRange& range : RANGES) {
        if (range.start <= milliseconds && milliseconds <= range.end) return range.action;
    }
    return ACTION_NOTHING;
}

Ref<MysteryBox> DailyRewardManager::checkForDailyReward() {
    SavedGame& progress = SavedGame::getInstance();
    const int starts = progress.getNumberTimePlayed();
    if (starts <= 1 || _lootTables.empty()) return nullptr;
    const double since = GameClock::serverNow() - progress.getDailyRewardDateTime();
    // Whoever comes back for the first time finds a present at once, which begins a row.
    const bool isFirstReturn = starts == 2 && dailyRewardLevel() == 0;
    const Action action = isFirstReturn ? ACTION_REWARD : actionAfter(since);
    if (since < 0) {  // a clock that was set back gives nothing, but the time from here on counts
        progress.setDailyRewardDateTime(GameClock::serverNow());
        DataLayer::getInstance().save();
    }
    if (action == ACTION_NOTHING) return nullptr;
    const bool isRowOver = action == ACTION_RESET || dailyRewardLevel() >= int(_lootTables.size());
    return give(isRowOver ? 1 : dailyRewardLevel() + 1);
}

void DailyRewardManager::open(MysteryBox& box) {
    Progress& progress = SavedGame::getInstance().progress();
    const Amounts before = amountsOf(progress);
    box.open();
    Journal::getInstance().add({.kind = Journal::GIVE_DAILY,
                                .about = std::to_string(int64_t(progress.player.dailyRewardDateTime)),
                                .gains = changesSince(before, amountsOf(progress))});
    DataLayer::getInstance().save();
}

Ref<MysteryBox> DailyRewardManager::give(int day) {
    SavedGame& progress = SavedGame::getInstance();
    progress.setDailyRewardDateTime(GameClock::serverNow());
    progress.setDailyRewardLevel(day);
    if (NotificationEngine* notifications = engine().EngineNotification()) {
        notifications->notify(NotificationEngine::NOTIF_DAILY_REWARD);
    }
    const Ref<MysteryBox> reward = _lootTables[day - 1]->getMysteryBox();
    if (reward) DataLayer::getInstance().save();
    return reward;
}
