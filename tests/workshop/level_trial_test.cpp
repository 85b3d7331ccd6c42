/*
 * Plays a level by name as a trial and checks that leaving it by the arrow, a skip or a win
 * launches it again, while staying after Escape or resuming a pause doesn't. An Ear counts the
 * LEVEL_LOADS events. The cases run one after another in the same trial, so each begins in the
 * level that the one before led back to.
 */
#include "workshop/level_trial.h"

#include "game/played_game.h"
#include "level/world.h"
#include "play/play_session.h"

namespace {

// ./play --level NAME
struct LevelTrialTest : PlayedGame {
    struct Ear : Object {
        void hear(Event&) { ++heard; }
        int heard = 0;
    };
    void play(const std::string& level) {
        trial = make<LevelTrial>(level);
        // The callback uses the member trial, so that has to be set before the preloader is made.
        preloader = make<GomblePreloader>([&] { trial->start(); });
        ASSERT_TRUE(waitFor("level_ready")) << Log::lastError();
    }
    void pressArrow() { press("hud_back_button_world"); }
    void skip() {
        KeyEvent key("6");
        app.stage().dispatchEvent(key);
    }
    static void win() { engine().EngineWorld()->beginWinTimer(); }

    Ref<LevelTrial> trial;
};

TEST_F(LevelTrialTest, EveryWayOutOfTheLevelLeadsIntoItAgain) {
    play("try/band");
    const auto launches = make<Ear>();
    engine().addEventListener(PlaySession::LEVEL_LOADS, on<&Ear::hear>(launches.get()));
    struct Case {
        const char* way;
        std::function<void()> leave;
        int launches = 1;
    };
    for (const Case& c :
         {Case{"the red arrow", [&] { pressArrow(); }},
          {"the same again", [&] { pressArrow(); }},
          {"the family flies over it", [&] { skip(); }},
          {"a win", [] { win(); }},
          {"the red arrow before the win is shown", [&] { win(), pressArrow(); }},
          {"Escape, and the player stays", [&] { pressBack(), press("ui_pre_facebook_button_green"); }, 0},
          {"a pause",
           [&] {
               app.dispatchEvent(Event::DEACTIVATE);
               app.dispatchEvent(Event::ACTIVATE);
               frames(30);
               press("pause_resume");
           },
           0}}) {
        SCOPED_TRACE(c.way);
        launches->heard = 0;
        c.leave();
        ASSERT_TRUE(WholeGame::waitFor([&] { return launches->heard >= c.launches; }));
        // Where no launch is expected, the wait above ends at once, as 0 >= 0. These frames give
        // an unwanted launch, or a second one, the time to show.
        frames(200);
        EXPECT_EQ(launches->heard, c.launches);
        EXPECT_TRUE(playedLevel().holds("level_ready"));
        EXPECT_FALSE(screens().currentMenuScreen()->isShown());
    }
}

}  // namespace
