#include "economy/energy_system.h"

#include "engine/gomble_engine.h"
#include "fake_popups.h"
#include "platform/clock.h"
#include "player/saved_game.h"

#include <gtest/gtest.h>

namespace {

constexpr double MINUTE = 60'000;

// Five at most, one in 15 minutes.
struct EnergyTest : testing::Test {
    EnergyTest() {
        Clock::useManual();
        engine->install(Ref<PopupManager>(popups));
        progress.setLastTimePlayed(double(Clock::sinceEpoch()));
        energy = newRun();
    }
    ~EnergyTest() override {
        progress.setLastTimePlayed(0);
        Clock::useReal();
    }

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
    energy->update(60 * MINUTE, true);
    EXPECT_EQ(progress.getEnergy(), 1) << "the progress wasn't loaded yet";
    energy->start();
    energy->update(14 * MINUTE, true);
    EXPECT_EQ(progress.getEnergy(), 1);
    energy->update(1 * MINUTE, false);
    EXPECT_EQ(progress.getEnergy(), 2);
    energy->update(40 * MINUTE, true);  // the first frame after a pause
    EXPECT_EQ(progress.getEnergy(), 4);
    energy->update(40 * MINUTE, true);
    EXPECT_EQ(progress.getEnergy(), 5);
}

TEST_F(EnergyTest, IsSpentOrOffered) {
    energy->start();
    have(5);
    Clock::advance(10 * MINUTE);
    EXPECT_TRUE(energy->removeEnergy());
    EXPECT_EQ(progress.getLastTimePlayed(), double(Clock::sinceEpoch())) << "the wait begins at the cap";
    EXPECT_DOUBLE_EQ(energy->getSecondsUntilNewEnergy(), 15 * 60);
    EXPECT_TRUE(energy->removeEnergy(4));
    EXPECT_EQ(popups->diary, "");
    EXPECT_FALSE(energy->removeEnergy());
    EXPECT_EQ(progress.getEnergy(), 0);
    EXPECT_EQ(popups->diary, "popup_add_energy ");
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
    for (int i = 0; i < 4; ++i) energy->update(600, true);
    EXPECT_EQ(ear->times, 2);
    for (int i = 0; i < 4; ++i) energy->update(600, false);
    EXPECT_EQ(ear->times, 2);
    energy->buyEnergy(1);
    energy->update(600, false);
    EXPECT_EQ(ear->times, 3) << "full: the countdown ends";
}

// A table that doesn't reach the cap, or none at all.
TEST_F(EnergyTest, LivesWithAShortTable) {
    const auto system = make<EnergySystem>();
    system->loadEnergyData(Xml::parse(R"(<energy max="5"/>)"));
    system->start();
    have(5);
    EXPECT_TRUE(system->removeEnergy(3));
    system->update(1000 * MINUTE, true);
    EXPECT_EQ(progress.getEnergy(), 2);
}

}  // namespace
