/*
 * Moves a manual clock by exact amounts and gives the loop one turn after each, to see when timers
 * tick and tweens arrive. One long step followed by one turn stands for a game that was held up.
 */
#include "platform/timer.h"

#include "platform/clock.h"
#include "platform/loop.h"
#include "platform/sprite.h"
#include "platform/tween.h"

#include <gtest/gtest.h>

namespace {

struct Ticks : Object {
    void count(Event&) { ++heard; }
    int heard = 0;
};

struct TimeTest : testing::Test {
    TimeTest() { Clock::useManual(); }
    ~TimeTest() override {
        // The tests leave a running timer or tween behind, which must not go on in the next one.
        Loop::clear();
        Clock::useReal();
    }
    void pass(double milliseconds) {
        Clock::advance(milliseconds);
        Loop::turn();
    }
};

TEST_F(TimeTest, ATimerThatWasHeldUpTicksOnceAndGoesOnInItsRhythm) {
    const auto ticks = make<Ticks>();
    const auto timer = make<Timer>(100);
    timer->addEventListener(Timer::TICK, on<&Ticks::count>(ticks.get()));
    timer->start();
    struct Case {
        const char* what;
        double milliseconds;
        int heard;
    };
    // The turns come at 90, 120, 200, 1,800,200, 1,800,216 and 1,800,300 milliseconds. The second
    // tick is due at 200, not 100 after the late one at 120. The long step passes thousands of due
    // times but gives one tick.
    for (const Case& c : {Case{"too early", 90, 0},
                          {"a little late", 30, 1},
                          {"the lateness doesn't add up", 80, 2},
                          {"held up for half an hour", 1'800'000, 3},
                          {"the next frame", 16, 3},
                          {"a whole delay later", 84, 4}}) {
        SCOPED_TRACE(c.what);
        pass(c.milliseconds);
        EXPECT_EQ(ticks->heard, c.heard);
    }
}

TEST_F(TimeTest, ATweenArrivesExactlyTellsOfItOnceAndEndsWithItsObject) {
    auto sprite = make<Sprite>();
    sprite->setX(10);
    int arrivals = 0;
    const auto move = [&] {
        // The duration is in seconds: 50 milliseconds later the sprite is still on its way from 10
        // to 7.
        Tween::start(sprite.get(), 0.1)->by<&Sprite::x, &Sprite::setX>(-3)->onComplete([&] { ++arrivals; });
    };
    move();
    pass(50);
    EXPECT_GT(sprite->x(), 7);
    pass(1000);
    pass(1000);
    EXPECT_EQ(sprite->x(), 7);
    EXPECT_EQ(arrivals, 1);
    move();
    // Drops the test's reference in the middle of the way. A tween that kept the sprite alive
    // would arrive and count a second time.
    sprite = nullptr;
    pass(1000);
    EXPECT_EQ(arrivals, 1);
}

}  // namespace
