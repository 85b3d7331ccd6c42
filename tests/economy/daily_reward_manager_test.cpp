/*
 * Sends DailyRewardManager through a table of visits and checks which present, if any, each one
 * gets. The clock is manual, so the time since the last present is exact to the second. The
 * manager finds the number of starts, the level reached and the last date in the shared SavedGame,
 * so the loop writes all three before it asks. The checks after the loop are about stored dates
 * and device dates that are wrong.
 */
#include "economy/daily_reward_manager.h"

#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "platform/clock.h"
#include "player/saved_game.h"

#include <gtest/gtest.h>

namespace {

TEST(DailyReward, ComesOnceADayAndGrowsWithTheRow) {
    constexpr double SECOND = 1000, HOUR = 3600 * SECOND;
    const auto engine = make<GombleEngine>();
    DailyRewardManager rewards;
    std::string tables;
    // Each table has a single box with a chance of 100, so a draw can't miss, and the type of the
    // loot tells which day was paid.
    for (int day = 1; day <= 5; ++day) {
        tables += "<loot_table ID='daily" + std::to_string(day) +
                  "'><loot_box probability='100'><loot type='day" + std::to_string(day) +
                  "' amount='1'/></loot_box></loot_table>";
    }
    rewards.loadLootTables(Xml::parse("<tables>" + tables + "</tables>"));

    Clock::useManual();
    SavedGame& progress = SavedGame::getInstance();
    struct Case {
        const char* what;
        int starts, reached;
        double since;
        int given;
    };
    // A present is due from 24 hours on, and the row goes on until 48: level 4 gives 5 a second
    // before that and 1 at 48 hours. Level 5 gives 1 after only 30 hours, because the row has no
    // sixth day.
    for (const Case& c : {Case{"the first start", 1, 0, 100 * HOUR, 0},
                          {"the second start, at once", 2, 0, 0, 1},
                          {"the second start, when it was taken", 2, 1, HOUR, 0},
                          {"a second start that goes on for days", 2, 2, HOUR, 0},
                          {"the next day of it", 2, 2, 24 * HOUR, 3},
                          {"a second too early", 3, 2, 24 * HOUR - SECOND, 0},
                          {"after a day", 3, 2, 24 * HOUR, 3},
                          {"a second before the row ends", 3, 4, 48 * HOUR - SECOND, 5},
                          {"after two days", 9, 4, 48 * HOUR, 1},
                          {"after the whole row", 9, 5, 30 * HOUR, 1},
                          {"a server that counts backwards", 3, -7, 24 * HOUR, 1},
                          {"a server that counts for ever", 3, std::numeric_limits<int>::max(), 24 * HOUR, 1},
                          {"a clock that was set back", 9, 3, -HOUR, 0}}) {
        SCOPED_TRACE(c.what);
        progress.setNumberTimePlayed(c.starts);
        progress.setDailyRewardLevel(c.reached);
        const double now = double(Clock::sinceEpoch());
        progress.setDailyRewardDateTime(now - c.since);
        const Ref<MysteryBox> box = rewards.checkForDailyReward();
        ASSERT_EQ(bool(box), c.given > 0);
        EXPECT_EQ(rewards.dailyRewardLevel(), c.given ? c.given : c.reached);
        if (!box) continue;
        EXPECT_EQ(box->loots().front().type, "day" + std::to_string(c.given));
        EXPECT_EQ(progress.getDailyRewardDateTime(), now);
    }

    progress.setDailyRewardDateTime(GameClock::serverNow() + 1000 * HOUR);  // the date was wrong that day
    EXPECT_FALSE(rewards.checkForDailyReward());
    // The date would still lie 976 hours ahead after this day, so the refused check has to leave a
    // corrected one behind.
    Clock::advance(24 * HOUR);
    EXPECT_TRUE(rewards.checkForDailyReward());

    GameClock::serverOffset = 30 * HOUR;  // a device whose date is wrong
    // This is 24 hours back by the server's time but not by the device's, so the present comes
    // only if the former counts.
    progress.setDailyRewardDateTime(GameClock::serverNow() - 24 * HOUR);
    EXPECT_TRUE(rewards.checkForDailyReward());
    EXPECT_FALSE(rewards.checkForDailyReward());
    GameClock::serverOffset = 0;
    Clock::useReal();
}

}  // namespace
