/*
 * Checks that the count of daily hearts begins anew once a day and survives the merge of two
 * devices. What decides is the number of the day the hearts belong to, kept beside the count; the
 * date of the last play only stands in for it in older games, where that number is 0. The first
 * tests go through HeartSystem and the shared SavedGame, the last one merges two Progress objects
 * directly.
 */
#include "economy/heart_system.h"

#include "engine/gomble_engine.h"
#include "platform/clock.h"
#include "player/progress_merge.h"
#include "player/saved_game.h"

#include <gtest/gtest.h>

namespace {

constexpr int TODAY = 20'000;
// Milliseconds up to day 20,000 don't fit into 32 bits, hence the cast before the product.
constexpr int64_t MIDNIGHT = TODAY * int64_t(GombleEngine::ONE_DAY), HOUR = 3'600'000;

struct Hearts : testing::Test {
    Hearts() { Clock::useManual(MIDNIGHT + HOUR); }
    ~Hearts() override { Clock::useReal(); }

    const Ref<GombleEngine> engine = make<GombleEngine>();
    const Ref<HeartSystem> hearts = make<HeartSystem>();
    SavedGame& progress = SavedGame::getInstance();
};

TEST_F(Hearts, BeginANewDayWithTheFirstStartOfIt) {
    struct Case {
        const char* what;
        int day;
        int64_t lastTime;
        int left;
    };
    // The stored day wins over the date of the last play: hearts of yesterday go even if the game
    // ran beyond midnight. A day in the future is treated as another day too, or the count would
    // stay for years.
    for (const Case& c : {Case{"the same day", TODAY, MIDNIGHT + 1, 7},
                          {"the day before", TODAY - 1, MIDNIGHT - 1000, 0},
                          {"the day before, played beyond midnight", TODAY - 1, MIDNIGHT + 1, 0},
                          {"a date that was wrong", TODAY + 5000, MIDNIGHT + 1, 0},
                          {"an older game, the same day", 0, MIDNIGHT + 1, 7},
                          {"an older game, the day before", 0, MIDNIGHT - 1000, 0}}) {
        SCOPED_TRACE(c.what);
        progress.setNumberDailyHearts(7);
        progress.setDailyHeartsDay(c.day);
        progress.setLastTimePlayed(double(c.lastTime));
        hearts->checkForDailyHearts();
        EXPECT_EQ(progress.getNumberDailyHearts(), c.left);
        // The date of the last play hasn't changed, so these 7 stay only if the first check has
        // stored today's number.
        progress.setNumberDailyHearts(7);
        hearts->checkForDailyHearts();
        EXPECT_EQ(progress.getNumberDailyHearts(), 7) << "after a restart";
    }
}

// From 23:30 to 0:30, every night.
TEST_F(Hearts, ComeEveryDayToWhoPlaysOverMidnight) {
    for (int day = 1; day < 5; ++day) {
        Clock::useManual(MIDNIGHT + day * 24 * HOUR - HOUR / 2);
        hearts->checkForDailyHearts();
        EXPECT_EQ(progress.getNumberDailyHearts(), 0);
        progress.setNumberDailyHearts(10);
        Clock::advance(HOUR);
        // The next check is at 23:30 of the very day this date falls on. Judged by the date alone
        // it would be the same day, and the 10 would stay.
        progress.setLastTimePlayed(double(Clock::sinceEpoch()));
    }
}

TEST_F(Hearts, OfOneDayAreCountedOnceForTwoDevices) {
    struct Device {
        int day, count;
        int64_t lastTime;
    };
    struct Case {
        const char* what;
        Device here, there;
        int count;
    };
    // On the same day the higher count wins, whoever played last; the two aren't added up. On
    // different days the later one wins, so 3 of today beat 8 of yesterday. In the older games the
    // day comes from the last play, an hour before midnight and at midnight.
    for (const Case& c :
         {Case{"the other one was a guest's since", {TODAY, 8, MIDNIGHT}, {TODAY, 0, MIDNIGHT + HOUR}, 8},
          {"the other one went on", {TODAY, 3, MIDNIGHT}, {TODAY, 8, MIDNIGHT + HOUR}, 8},
          {"yesterday there, beyond midnight", {TODAY, 3, MIDNIGHT}, {TODAY - 1, 8, MIDNIGHT + HOUR}, 3},
          {"yesterday here", {TODAY - 1, 8, MIDNIGHT + HOUR}, {TODAY, 3, MIDNIGHT}, 3},
          {"older games", {0, 8, MIDNIGHT - HOUR}, {0, 3, MIDNIGHT}, 3}}) {
        SCOPED_TRACE(c.what);
        Progress here, there;
        // This name hides the fixture's member: only the two local objects are filled, and
        // SavedGame stays as it is.
        for (const auto& [progress, device] : {std::pair{&here, &c.here}, {&there, &c.there}}) {
            progress->player.dailyHeartsDay = device->day;
            progress->player.numberDailyHearts = device->count;
            progress->player.lastTimePlayed = double(device->lastTime);
        }
        winAlso(here, there);
        EXPECT_EQ(here.player.numberDailyHearts, c.count);
        EXPECT_EQ(here.player.dayOfHearts(), TODAY);
    }
}

}  // namespace
