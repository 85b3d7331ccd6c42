/*
 * Checks how queued calls are spread over frames, using a cook whose dishes are the calls. Each
 * dish adds its name to one string, so that string shows which calls ran and in what order. The
 * clock is manual and moves only when a dish says so, which makes the time a frame has used exact.
 */
#include "engine/deferred_process.h"

#include "platform/clock.h"

#include <gtest/gtest.h>

namespace {

// A cook whose every dish takes its time from the frame.
struct Cook : Object {
    void cook(const Value::List& dishes) {
        for (const Value& dish : dishes) served += dish.text();
        Clock::advance(timeADish);
    }
    void cookAgain(const Value::List&) {
        served += "again ";
        // Stops after the second round. The call asks for its own twin while it is running, so a
        // running call must no longer count as waiting.
        if (++rounds < 2) queue.addDeferredProcessIfUnique(again());
    }
    void burn(const Value::List&) { throw std::runtime_error("burnt"); }

    DeferredProcess dish(const char* name) { return {on<&Cook::cook>(this), {name}, "dish"}; }
    DeferredProcess again() { return {on<&Cook::cookAgain>(this), {}, "again"}; }

    DeferredProcessManager queue;
    std::string served;
    double timeADish = 0;
    int rounds = 0;
};

struct DeferredProcessTest : testing::Test {
    void SetUp() override { Clock::useManual(); }
    void TearDown() override { Clock::useReal(); }
    Ref<Cook> cook = make<Cook>();
    DeferredProcessManager& queue = cook->queue;
};

TEST_F(DeferredProcessTest, AFrameRunsWhatFitsButAtLeastOne) {
    for (const char* dish : {"soup ", "fish ", "cake "}) queue.addDeferredProcess(cook->dish(dish));
    // The soup runs although it takes 5 ms, and with that the frame is used up. Fish and cake stay
    // queued until the next update, where dishes cost nothing and both fit.
    cook->timeADish = 5;
    queue.update(1);
    EXPECT_EQ(cook->served, "soup ");
    cook->timeADish = 0;
    queue.update(1);
    EXPECT_EQ(cook->served, "soup fish cake ");
}

TEST_F(DeferredProcessTest, ATwinIsDroppedWhileTheFirstStillWaits) {
    queue.addDeferredProcessIfUnique(cook->dish("soup "));
    queue.addDeferredProcessIfUnique(cook->dish("soup "));
    queue.addDeferredProcessIfUnique(cook->dish("fish "));
    queue.update(1);
    // The first soup has been served by now, so this one has no twin in the queue and is accepted.
    queue.addDeferredProcessIfUnique(cook->dish("soup "));
    queue.update(1);
    EXPECT_EQ(cook->served, "soup fish soup ");
}

TEST_F(DeferredProcessTest, ACallMayQueueItselfAgainOrFail) {
    queue.addDeferredProcess(cook->again());
    // Throws inside update(), which must still go on to the fish and then to the second round that
    // was queued meanwhile.
    queue.addDeferredProcess({on<&Cook::burn>(cook.get()), {}, "a burnt dish"});
    queue.addDeferredProcess(cook->dish("fish "));
    queue.update(1);
    EXPECT_EQ(cook->served, "again fish again ");
}

}  // namespace
