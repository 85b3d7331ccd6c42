/*
 * Checks how energy comes back with time, how it is spent or bought, and what counts as a visit.
 * An EnergySystem keeps its count and its last date in the shared SavedGame, so a second system
 * made by newRun() goes on where the first one stopped, like a restarted game. Two sources of time
 * are at work: start() compares the stored date with the clock, while update() is told how much
 * time has passed. Nothing comes back before start() was called.
 */
#include "economy/energy_system.h"

#include "engine/gomble_engine.h"
#include "engine/notification_engine.h"
#include "fake_popups.h"
#include "platform/clock.h"
#include "platform/loop.h"
#include "player/saved_game.h"
#include "saves_folder.h"

#include <gtest/gtest.h>

namespace {

constexpr double MINUTE = 60'000;

// Five at most, one in 15 minutes.
struct EnergyTest : testing::Test {
    // The clock has to be manual before the date is taken from it, or the first start would find a
    // gap between the two.
    EnergyTest() {
        Clock::useManual();
        engine->install(Ref<PopupManager>(popups));
        progress.setLastTimePlayed(double(Clock::sinceEpoch()));
        energy = newRun();
    }
    // SavedGame outlives the fixture. A date of 0 is that of a player who never played, so no
    // manual time is left for the next test.
    ~EnergyTest() override {
        progress.setLastTimePlayed(0);
        Clock::useReal();
    }

    // The rows are totals and not steps: 30 minutes give 2 in all. The system isn't started yet,
    // so a test can still change the progress before it calls start().
    static Ref<EnergySystem> newRun() {
        const auto system = make<EnergySystem>();
        system->loadEnergyData(Xml::parse(R"(<energy max="5"><table>
            <entry minute="15" energy="1"/><entry minute="30" energy="2"/><entry minute="45" energy="3"/>
            <entry minute="60" energy="4"/><entry minute="75" energy="5"/></table></energy>)"));
        return system;
    }
    void have(int count) { progress.setEnergy(count); }

    const Ref<GombleEngine> engine = make<GombleEngine>();
    const Ref<FakePopups> popups = make<FakePopups>();
    SavedGame& progress = SavedGame::getInstance();
    Ref<EnergySystem> energy;
};

TEST_F(EnergyTest, ComesBackWhileTheGameIsClosed) {
    struct Case {
        const char* what;
        int before;
        double minutes;
        int after;
        double secondsToNext;
    };
    // After 31 minutes two steps of 15 are paid and one minute counts towards the next, which
    // leaves 14. At the cap the countdown is 0, but with 9, above the cap, it shows the full 15
    // minutes. A date in the future gives nothing and takes nothing.
    for (const Case& c : {Case{"too early", 2, 14, 2, 60},
                          {"two steps and a minute", 2, 31, 4, 14 * 60},
                          {"up to the cap", 3, 500, 5, 0},
                          {"bought energy stays", 9, 500, 9, 15 * 60},
                          {"a clock that was set back", 2, -500, 2, 15 * 60}}) {
        SCOPED_TRACE(c.what);
        have(c.before);
        progress.setLastTimePlayed(double(Clock::sinceEpoch()) - c.minutes * MINUTE);
        const Ref<EnergySystem> next = newRun();
        next->start();
        EXPECT_EQ(next->getEnergy(), c.after);
        EXPECT_DOUBLE_EQ(next->getSecondsUntilNewEnergy(), c.secondsToNext);
    }
    have(2);
    // The first start has to replace this date. Otherwise it would still be 470 minutes ahead at
    // the second one, and the 30 minutes between them would add nothing to the 2.
    progress.setLastTimePlayed(double(Clock::sinceEpoch()) + 500 * MINUTE);
    newRun()->start();
    Clock::advance(30 * MINUTE);
    newRun()->start();
    EXPECT_EQ(progress.getEnergy(), 4) << "once the clock is right again";
    have(0);
    progress.setLastTimePlayed(0);
    newRun()->start();
    EXPECT_EQ(progress.getEnergy(), 5) << "a new player starts with all of it";
}

TEST_F(EnergyTest, ComesBackWhileTheGameRuns) {
    have(1);
    // The clock stands still in this test, so all the energy comes from the time handed to
    // update().
    energy->update(60 * MINUTE, true);
    EXPECT_EQ(progress.getEnergy(), 1) << "the progress wasn't loaded yet";
    energy->start();
    energy->update(14 * MINUTE, true);
    EXPECT_EQ(progress.getEnergy(), 1);
    // The 14 minutes from before are kept and this one completes the step, even with false as the
    // second argument.
    energy->update(1 * MINUTE, false);
    EXPECT_EQ(progress.getEnergy(), 2);
    // Two steps are paid at once and 10 minutes remain. The next 40 make it 50, enough for three
    // steps, but the cap lets only one in.
    energy->update(40 * MINUTE, true);  // the first frame after a pause
    EXPECT_EQ(progress.getEnergy(), 4);
    energy->update(40 * MINUTE, true);
    EXPECT_EQ(progress.getEnergy(), 5);
}

TEST_F(EnergyTest, IsSpentOrOffered) {
    energy->start();
    have(5);
    // If the old date stayed, the wait after the first loss would be 5 minutes instead of 15.
    Clock::advance(10 * MINUTE);
    EXPECT_TRUE(energy->removeEnergy());
    EXPECT_EQ(progress.getLastTimePlayed(), double(Clock::sinceEpoch())) << "the wait begins at the cap";
    EXPECT_DOUBLE_EQ(energy->getSecondsUntilNewEnergy(), 15 * 60);
    EXPECT_TRUE(energy->removeEnergy(4));
    EXPECT_EQ(popups->diary, "");
    EXPECT_FALSE(energy->removeEnergy());
    EXPECT_EQ(progress.getEnergy(), 0);
    EXPECT_EQ(popups->diary, "popup_add_energy ");
    // Bought energy isn't cut to the cap of 5.
    energy->buyEnergy(25);
    EXPECT_EQ(progress.getEnergy(), 25);
}

TEST_F(EnergyTest, CountsDownOutsideOfLevels) {
    struct Ear : Object {
        void hear(Event&) { ++times; }
        int times = 0;
    };
    const auto ear = make<Ear>();
    energy->addEventListener(EnergySystem::EVENT_ENERGY_TIME_UPDATE, on<&Ear::hear>(ear.get()));
    energy->start();
    have(4);
    // 2400 milliseconds hold two full seconds, so there are two events and not one for each call.
    for (int i = 0; i < 4; ++i) energy->update(600, true);
    EXPECT_EQ(ear->times, 2);
    for (int i = 0; i < 4; ++i) energy->update(600, false);
    EXPECT_EQ(ear->times, 2);
    energy->buyEnergy(1);
    // With false the countdown is silent, except for this one event when the energy reaches the
    // cap.
    energy->update(600, false);
    EXPECT_EQ(ear->times, 3) << "full: the countdown ends";
}

TEST_F(EnergyTest, NewsIsWhatHasComeSinceTheLastVisit) {
    GombleEngine::sEnergySystem = energy;
    const double start = progress.getLastTimePlayed();
    have(0);
    energy->start();
    Clock::advance(15 * MINUTE);
    energy->update(15 * MINUTE, true);
    // Energy has come during the visit, but the answer stays the date from before start().
    EXPECT_EQ(EnergySystem::lastVisit(), start);
    const double evening = double(Clock::sinceEpoch());
    Clock::sleep(600 * MINUTE);
    // The new visit begins before the long update, so it takes over the date of the evening and
    // not that of the morning.
    energy->beginVisit();
    energy->update(600 * MINUTE, true);
    EXPECT_EQ(EnergySystem::lastVisit(), evening);
    GombleEngine::sEnergySystem = nullptr;
}

// What has come since he was here before is still news after "Reconnect".
TEST_F(EnergyTest, AnotherSignInOfThePlayerIsNoOtherVisit) {
    const double before = progress.getLastTimePlayed();
    GombleEngine::sEnergySystem = energy;
    energy->start();
    for (const bool isSame : {true, false}) {
        Clock::advance(MINUTE);
        progress.setLastTimePlayed(double(Clock::sinceEpoch()));
        Clock::advance(MINUTE);
        // Both passes build the new system from the first one, which hands its visit on. Only
        // forgetVisit() makes it take the stored date instead.
        GombleEngine::sEnergySystem = make<EnergySystem>(energy.get());
        if (!isSame) GombleEngine::sEnergySystem->forgetVisit();
        GombleEngine::sEnergySystem->start();
        EXPECT_EQ(EnergySystem::lastVisit(), isSame ? before : progress.getLastTimePlayed());
    }
    GombleEngine::sEnergySystem = nullptr;
}

// Presents may keep the energy above the cap for weeks.
TEST_F(EnergyTest, WhoPlaysEveryDayIsntAskedWhereHeIs) {
    constexpr double DAY = 24 * 60 * MINUTE;
    const SavesFolder folder;
    std::string shown;
    const auto reminders = make<NotificationEngine>(make<Notifications>(
        Notifications::Desktop{.show = [&](const Notifications::Message& message) { shown += message.title; },
                               .showLater = [](const std::string&, const Notifications::Message&) {},
                               .callOff = [](const std::string&) {}}));
    // The time is in milliseconds: 259200000 are three days.
    reminders->init(
        Xml::parse("<root><notification><name>notif_reminder_3days</name><title>1</title>"
                   "<time>259200000</time></notification></root>"));
    engine->install(reminders);
    have(100);
    // Moving the clock runs nothing by itself; the turn of the loop gives reminders that have
    // become due their chance.
    const auto pass = [&](double time) {
        Clock::advance(time);
        Loop::turn();
    };
    for (int day = 0; day < 5; ++day) {
        newRun()->start();
        pass(10 * MINUTE);
        // With 100 the energy is far above the cap and no wait begins, yet spending has to renew
        // the date, as the reminder depends on it.
        EXPECT_TRUE(energy->removeEnergy());
        EXPECT_EQ(progress.getLastTimePlayed(), double(Clock::sinceEpoch()));
        pass(DAY);
    }
    // Nothing is spent on these days, so the start alone has to count as a visit.
    for (int day = 0; day < 5; ++day) {  // to fetch the present
        newRun()->start();
        pass(DAY);
    }
    EXPECT_EQ(shown, "");
    // With the day that passed after the last start this makes three, and the reminder is due.
    pass(2 * DAY);
    EXPECT_EQ(shown, "1");
    // The engine belongs to the fixture and outlives this body, while the reminders write into the
    // local string by reference.
    engine->uninstall<NotificationEngine>();
}

// A table that doesn't reach the cap, or none at all.
TEST_F(EnergyTest, LivesWithAShortTable) {
    const auto system = make<EnergySystem>();
    system->loadEnergyData(Xml::parse(R"(<energy max="5"/>)"));
    system->start();
    have(5);
    EXPECT_TRUE(system->removeEnergy(3));
    // Without rows there is nothing to pay out, however long it takes, but spending works as
    // usual.
    system->update(1000 * MINUTE, true);
    EXPECT_EQ(progress.getEnergy(), 2);
}

}  // namespace
