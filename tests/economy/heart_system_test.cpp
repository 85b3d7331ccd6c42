#include "economy/heart_system.h"

#include "engine/gomble_engine.h"
#include "platform/clock.h"
#include "player/saved_game.h"

#include <gtest/gtest.h>

namespace {

TEST(Hearts, BeginANewDayWithTheFirstStartOfIt) {
    const auto engine = make<GombleEngine>();
    SavedGame& progress = SavedGame::getInstance();
    const auto hearts = make<HeartSystem>();
    constexpr int64_t MIDNIGHT = 20'000 * int64_t(GombleEngine::ONE_DAY);
    Clock::useManual(MIDNIGHT + 1000);
    struct Case {
        const char* what;
        int64_t lastTime;
        int left;
    };
    for (const Case& c :
         {Case{"the same day", MIDNIGHT + 1, 7}, {"two seconds ago, but yesterday", MIDNIGHT - 1000, 0}}) {
        SCOPED_TRACE(c.what);
        progress.setNumberDailyHearts(7);
        progress.setLastTimePlayed(double(c.lastTime));
        hearts->checkForDailyHearts();
        EXPECT_EQ(progress.getNumberDailyHearts(), c.left);
    }
    progress.setLastTimePlayed(0);
    Clock::useReal();
}

}  // namespace
