#include "fake_popups.h"
#include "level/door.h"
#include "level/level_fixture.h"

#include <gtest/gtest.h>

namespace {

constexpr Point PLATFORM{200, 600};  // pixels

struct LaunchTest : testing::Test {
    LaunchTest() {
        level.load(LevelFixture::platforms());
        level.step(30);
    }

    Character& character() { return *level.entities().getLastCharacter(); }
    Door& entrance() { return *level.entities().getEntrance(); }
    ScoreManager& scores() { return *level.engine->EngineScoreManager(); }
    Pointers& pointers() { return level.app.pointers(); }

    void drag(Point offset, int pointer = 0) {
        pointers().press(PLATFORM, pointer);
        pointers().move(PLATFORM + offset, pointer);
        level.step();
    }
    void release(Point offset, int pointer = 0) { pointers().release(PLATFORM + offset, pointer); }

    LevelFixture level;
};

TEST_F(LaunchTest, ADragFromThePlatformThrowsTheCharacterAndCostsATry) {
    const int tries = scores().numTriesLeft();
    drag({0, 120});
    EXPECT_GT(entrance().position().y, PLATFORM.y / 30 + 0.5);  // it sinks while the player aims
    EXPECT_FALSE(character().launched());
    release({0, 120});
    EXPECT_TRUE(character().launched());
    EXPECT_EQ(scores().numTriesLeft(), tries - 1);
    EXPECT_NEAR(character().body()->linearVelocity().x, 25 / character().body()->mass(), 0.01);
    EXPECT_NEAR(entrance().position().y, PLATFORM.y / 30, 0.001);
    level.step(30);
    EXPECT_LT(character().position().y * 30, PLATFORM.y - 150);
}

TEST_F(LaunchTest, NothingElseLaunches) {
    pointers().press({500, 300});
    pointers().release({500, 400});
    EXPECT_FALSE(character().launched());

    level.playAs(PlayedLevel::Kind::Friends);
    const auto popups = make<FakePopups>();
    level.engine->install(Ref<PopupManager>(popups));
    popups->isShown = true;
    drag({0, 100});
    release({0, 100});
    EXPECT_FALSE(character().launched());
}

// A popup that comes up while the player aims takes the pointer away.
TEST_F(LaunchTest, AnAimThatIsInterruptedCanBeMadeAgain) {
    drag({0, 100});
    level.engine->EngineMouseManager()->setInputLock(true);
    release({0, 100});
    EXPECT_FALSE(character().launched());
    EXPECT_FALSE(entrance().isUsed());
    level.engine->EngineMouseManager()->setInputLock(false);
    drag({0, 100});
    release({0, 100});
    EXPECT_TRUE(character().launched());
}

TEST_F(LaunchTest, OneFingerAimsAtATime) {
    pointers().setMode(Pointers::Mode::TouchPoints);
    drag({0, 100}, 1);
    drag({50, 100}, 0);
    release({50, 100}, 0);
    EXPECT_FALSE(character().launched());
    release({0, 100}, 1);
    EXPECT_TRUE(character().launched());
}

}  // namespace
