// Plays the small levels of content/levels/try.py as a player does.

#include "input/aim.h"
#include "objects/door.h"
#include "world/level_fixture.h"

#include <gtest/gtest.h>

namespace {

// Acts through the app's pointers alone and looks into the world only to find the platform, the
// character and the outcome. Time passes only in its calls, by steps of the fixture's usual frame.
class Player {
public:
    explicit Player(LevelFixture& level) : _level(level) {}

    // Degrees from straight down towards the left, and pixels.
    void launch(double degrees, double length) {
        // Positions in the world are in units of 30 pixels. With y pointing down, 30 degrees and a
        // length of 160 drag by (-80, 138.6).
        const Point platform = _level.entities().getEntrance()->position() * 30;
        drag(platform, platform + Point{-std::sin(degrees * DEGREES), std::cos(degrees * DEGREES)} * length,
             2);
    }
    void drag(Point from, Point to, int frames = 6) {
        // Each move follows a step, and i runs up to and including frames: with 2 the pointer goes
        // to the start, the middle and the end, in three steps. The last move lands exactly on the
        // goal. frames has to be at least 1, as it divides.
        _level.app.pointers().press(from);
        for (int i = 0; i <= frames; ++i) {
            _level.step();
            _level.app.pointers().move(from + (to - from) * (double(i) / frames));
        }
        _level.app.pointers().release(to);
    }
    void tap(Point place) { drag(place, place, 1); }
    void wait(int frames) { _level.step(frames); }
    void waitUntilCaught() {
        for (int i = 0; i < 300 && character().visible(); ++i) _level.step();
    }
    // A paused world means that the try is over, whichever way it went. After 600 frames, ten
    // seconds in the level, a character who is still on his way counts as not having won.
    bool wins() {
        for (int i = 0; i < 600 && !_level.world().isPaused(); ++i) _level.step();
        return character().getReachedExit();
    }

private:
    // Looked up anew each time, because one Player stays in use while the level is loaded again.
    Character& character() { return *_level.entities().getLastCharacter(); }

    LevelFixture& _level;
};

void liftTheBand(Player& player) {
    player.wait(20);
    player.drag({510, 660}, {510, 560});
}
void levelTheBand(Player& player) {
    player.wait(10);
    player.drag({570, 710}, {590, 655});
}
// The drag turns the cannon and the tap fires it, both only once the character has disappeared
// into it.
void turnTheCannonAndFire(Player& player) {
    player.waitUntilCaught();
    player.drag({465, 690}, {433, 647});
    player.wait(10);
    player.tap({420, 690});
}
void wipeTheSmoker(Player& player) {
    for (int i = 0; i < 2; ++i) {
        player.drag({460, 480}, {560, 480});
        player.drag({560, 480}, {460, 480});
    }
}
void tapTheStretcher(Player& player) {
    for (int i = 0; i < 3; ++i) player.tap({510, 260});
}

TEST(TryLevels, AreWonByWhatTheyShow) {
    struct Case {
        const char* name;
        double degrees, length;
        void (*play)(Player&) = nullptr;  // without it the same launch loses
    };
    LevelFixture level(GombleEngine::STATE_FRIEND_LEVEL);
    for (const Case& c : {
             Case{"band", 10, 100},
             Case{"slide", 20, 120, liftTheBand},
             Case{"turn", 10, 115, levelTheBand},
             Case{"automated", 10, 130},
             Case{"obstacle", 10, 100},
             Case{"cannon", 10, 50},
             Case{"cannon_rotator", 10, 50, turnTheCannonAndFire},
             Case{"fan", 10, 110},
             Case{"teleport", 10, 50},
             Case{"teleport_inversed", 10, 50},
             Case{"death_zone", 30, 160},
             Case{"smoker", 0, 125, wipeTheSmoker},
             Case{"stretcher", 30, 160, tapTheStretcher},
             Case{"stretcher_flame", 30, 160, tapTheStretcher},
         }) {
        SCOPED_TRACE(c.name);
        Player player(level);
        // Loads the level afresh, so that the second launch finds nothing that the first has
        // moved.
        const auto launch = [&] {
            level.loadPackaged(std::string("try/") + c.name);
            level.step(10);
            player.launch(c.degrees, c.length);
        };
        launch();
        if (c.play) c.play(player);
        EXPECT_TRUE(player.wins());
        // Where a gesture is needed, the same launch is repeated without it. Level, wait and pull
        // are equal, so the gesture alone must make the difference.
        if (!c.play) continue;
        launch();
        EXPECT_FALSE(player.wins());
    }
}

}  // namespace
