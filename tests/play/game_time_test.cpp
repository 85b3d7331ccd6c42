/*
 * Feeds frame times to a clock and reads them back as text and as a total. The total counts only
 * between start and pause, while the text runs without a start.
 */
#include "play/game_time.h"

#include <gtest/gtest.h>

namespace {

TEST(GameTime, ShowsHundredthsUntilAnHourHasPassed) {
    struct Case {
        int milliseconds;
        const char* shown;
    };
    for (const Case& c :
         {Case{99, "00 00 09"}, {100, "00 00 10"}, {61'234, "01 01 23"}, {3'723'000, "01 02 03"}}) {
        const auto clock = make<GameTime>();
        // Goes in slices of at most 250 ms, because a long frame is cut short: 61,234 ms become
        // 244 slices of 250 and one of 234.
        for (int left = c.milliseconds; left > 0; left -= 250) clock->updateTime(std::min(left, 250));
        EXPECT_EQ(clock->getFormatedTime(), c.shown);
    }
}

TEST(GameTime, CountsPlayOnly) {
    const auto clock = make<GameTime>();
    const auto run = [&](int frames) {
        for (int i = 0; i < frames; ++i) clock->updateTime(100);
    };
    clock->startGameTimer();
    run(50);
    clock->pauseGameTimer();
    run(30);
    clock->resumeGameTimer();
    run(10);
    // 50 and 10 frames of 100 ms count; the 30 during the pause do not.
    EXPECT_EQ(clock->getTotalTime(), 6000u);
    clock->updateTime(60'000);  // the machine slept: an ordinary frame
    EXPECT_EQ(clock->getTotalTime(), 6033u);
    clock->resetGameTimer();
    run(10);
    // A reset also stops the timer, so these 10 frames add nothing.
    EXPECT_EQ(clock->getTotalTime(), 0u);
}

}  // namespace
