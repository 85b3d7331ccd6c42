/*
 * Checks when scheduled messages are shown, and what becomes of them when the game ends before
 * they are due. The engine shows messages itself while it runs; as it ends it hands the pending
 * ones to the desktop's timers, and the next engine takes them back. The fixture stands in for the
 * desktop with a string of shown titles and a set of the codes handed over.
 */
#include "engine/notification_engine.h"

#include "platform/clock.h"
#include "platform/loop.h"
#include "platform/storage.h"
#include "saves_folder.h"

#include <gtest/gtest.h>
#include <set>

namespace {

struct NotificationEngineTest : testing::Test {
    NotificationEngineTest() {
        Clock::useManual();
        start();
    }
    ~NotificationEngineTest() override {
        // Ending the engine hands its messages over, so it happens while the manual clock still
        // applies.
        engine = nullptr;
        Clock::useReal();
    }

    void start() {
        // Without this the new engine would be made before the old one had ended and handed over
        // its messages.
        engine = nullptr;
        engine = make<NotificationEngine>(make<Notifications>(Notifications::Desktop{
            .show = [this](const Notifications::Message& message) { shown += message.title + "; "; },
            .showLater = [this](const std::string& code,
                                const Notifications::Message&) { handedOver.insert(code); },
            .callOff = [this](const std::string& code) { handedOver.erase(code); }}));
        // Of two entries with one name the first counts. Energy has no time of its own, so the
        // tests pass one to notify().
        engine->init(
            Xml::parse("<root><notification><name>gift</name><title>1</title><time>5000</time></notification>"
                       "<notification><name>gift</name><title>never</title></notification>"
                       "<notification><name>energy</name><title>2</title></notification></root>"));
    }
    void wait(double milliseconds) {
        Clock::advance(milliseconds);
        Loop::turn();
    }

    SavesFolder folder;
    std::string shown;
    std::set<std::string> handedOver;  // to the desktop's timers
    Ref<NotificationEngine> engine;
};

TEST_F(NotificationEngineTest, SchedulingACodeAgainPutsItsMessageOff) {
    engine->notify("gift");
    engine->notify("energy", 6000);
    engine->notify("unknown");
    wait(3000);
    // Moves the gift from 5000 to 3000 + 5000 = 8000. At 7900 only the energy, due at 6000, has
    // been shown.
    engine->notify("gift");
    wait(4900);
    EXPECT_EQ(shown, "2; ");
    wait(100);
    EXPECT_EQ(shown, "2; 1; ");
}

TEST_F(NotificationEngineTest, AMessageThatIsDueWhileTheMachineSleepsComesSoonAfterwards) {
    constexpr double HOUR = 3'600'000;
    engine->notify("gift", 9 * HOUR);
    Clock::sleep(8 * HOUR);
    wait(HOUR / 2);
    EXPECT_EQ(shown, "");
    // The clock now stands at 9.5 hours, past the 9 that were asked for, though the machine was
    // awake for only half an hour of it. A minute awake must be enough to notice.
    Clock::sleep(HOUR);
    wait(60'000);
    EXPECT_EQ(shown, "1; ");
}

TEST_F(NotificationEngineTest, APendingMessageOutlastsTheRun) {
    engine->notify("gift");
    engine->notify("energy", 1000);
    engine = nullptr;
    EXPECT_EQ(handedOver, (std::set<std::string>{"energy", "gift"}));
    wait(2000);
    start();
    // The energy was due at 1000, before this start at 2000, so the engine leaves it alone. It
    // takes back the gift and shows it at its old time, 5000.
    EXPECT_EQ(handedOver, std::set<std::string>{"energy"});  // which the desktop has shown
    wait(3000);
    EXPECT_EQ(shown, "1; ");

    engine->notify("gift");
    engine->cancelNotification("gift");
    // A cancelled message must not come back with the next run either.
    start();
    wait(9000);
    EXPECT_EQ(shown, "1; ");
}

}  // namespace
