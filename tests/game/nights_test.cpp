/*
 * Lets hours go by in a game that is left open, by moving the clock and then running a few frames
 * so that the game can notice. Clock::sleep() stands for time that really passed and
 * Clock::setDate() for a changed date, and the game has to tell them apart. The tests follow
 * energy, a flight in progress, and the daily presents and hearts. Each value is reset before the
 * clock moves, so what is found afterwards comes from that step alone.
 */
#include "game/friends_game.h"
#include "level/character.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/world.h"
#include "player/saved_game.h"

namespace {

constexpr double HOUR = 3'600'000, NIGHT = 10 * HOUR;

struct NightsTest : PlayedGame {
    static World& world() { return *engine().EngineWorld(); }
    static Character& character() { return *world().entityManager()->getLastCharacter(); }

    void launch() {
        // The entrance lies in units of the physics world; the scale turns them into the stage's,
        // in which pointers are pressed. The frames between press, move and release let the game
        // see each of them by itself.
        const Point entrance = world().entityManager()->getEntrance()->position() * world().physicsScale();
        app.pointers().press(entrance);
        frames(2);
        app.pointers().move(entrance + Point{-60, 90});
        frames(2);
        app.pointers().release(entrance + Point{-60, 90});
        frames(5);
        ASSERT_TRUE(character().launched());
    }

    SavedGame& saved = SavedGame::getInstance();
};

TEST_F(NightsTest, EnergyComesBackInAGameThatStaysOpen) {
    ASSERT_NO_FATAL_FAILURE(startBoard());
    struct Case {
        const char* what;
        void (*pass)();
        int energy;
    };
    // Energy returns at six an hour up to 10: half an hour gives 3, an hour 6, and ten hours 10
    // instead of 60. The order matters, as the last case sleeps on the date that the one before
    // has set back.
    for (const Case& c :
         {Case{"a night with the lid shut", [] { Clock::sleep(NIGHT); }, 10},
          {"half an hour of sleep", [] { Clock::sleep(HOUR / 2); }, 3},
          {"a date that is set forward", [] { Clock::setDate(Clock::sinceEpoch() + int64_t(NIGHT)); }, 0},
          {"a date that is set back", [] { Clock::setDate(Clock::sinceEpoch() - int64_t(2 * NIGHT)); }, 0},
          {"a sleep after that", [] { Clock::sleep(HOUR); }, 6}}) {
        SCOPED_TRACE(c.what);
        saved.setEnergy(0);
        c.pass();
        frames(2);
        EXPECT_EQ(saved.getEnergy(), c.energy);
    }
}

// The flight itself goes on as if nothing had been.
TEST_F(NightsTest, AFlightOutlastsASleep) {
    ASSERT_NO_FATAL_FAILURE(startBoard());
    ASSERT_NO_FATAL_FAILURE(startLevel(1));
    ASSERT_NO_FATAL_FAILURE(launch());
    saved.setEnergy(0);
    const Point before = character().position();
    Clock::sleep(NIGHT);
    frames(1);
    EXPECT_EQ(saved.getEnergy(), 10);
    EXPECT_TRUE(character().launched());
    // Had the ten hours gone into the physics, the character would be far away after this frame.
    EXPECT_LT((character().position() - before).length(), 1);

    app.dispatchEvent(Event::DEACTIVATE);  // as by a desktop that locks its screen
    saved.setEnergy(0);
    const Point inTheEvening = character().position();
    Clock::sleep(NIGHT);
    app.dispatchEvent(Event::ACTIVATE);
    frames(2);
    EXPECT_EQ(saved.getEnergy(), 10);
    EXPECT_TRUE(popups().isShowing(PopupManager::POPUP_PAUSE_GAMEPLAY));
    // Exactly equal this time, since the game came back paused.
    EXPECT_EQ(character().position(), inTheEvening);
}

// The game is never closed, and yet each day has its present and its hearts.
TEST_F(FriendsGame, APresentAndHeartsComeEachDayIntoAGameThatStaysOpen) {
    SavedGame& saved = SavedGame::getInstance();
    ASSERT_NO_FATAL_FAILURE(startAs("greta"));
    toChapterMenu();
    saved.setNumberTimePlayed(9);
    saved.setDailyRewardLevel(1);
    saved.setDailyRewardDateTime(GameClock::serverNow());
    for (int day = 2; day < 4; ++day) {
        SCOPED_TRACE(day);
        // Above zero, so that the new day's reset can be seen.
        saved.setNumberDailyHearts(10);
        press("act_1_2");
        ASSERT_TRUE(waitFor("metaGameMenuScreen"));
        Clock::sleep(25 * HOUR);
        frames(10);
        EXPECT_EQ(saved.getNumberDailyHearts(), 0);
        // The present waits for the chapter menu, while the hearts were already reset on the
        // board.
        pressBack();
        ASSERT_TRUE(waitFor("popup_gifting")) << Log::lastError();
        EXPECT_EQ(saved.getDailyRewardLevel(), day);
        toChapterMenu();
    }
}

}  // namespace
