// Plays the small levels of content/levels/try.py as a player does.

#include "level/ability_manager.h"
#include "level/door.h"
#include "level/level_fixture.h"

#include <gtest/gtest.h>

namespace {

// Plays through pointer events and frames alone, so a level is won by the same input a finger
// gives. It keeps a reference to the fixture, which must outlive it.
class Player {
public:
    explicit Player(LevelFixture& level) : _level(level) {}

    // Degrees from straight down towards the left, and pixels.
    void launch(double degrees, double length) {
        // The offset is {-sin, cos} with y growing downwards: 0 degrees pulls straight down and 90
        // to the left. For 30 degrees and 85 pixels it is about {-42.5, 73.6}.
        const Point platform = _level.entities().getEntrance()->position() * 30;
        drag(platform, platform + Point{-std::sin(degrees * DEGREES), std::cos(degrees * DEGREES)} * length,
             2);
    }
    // Makes frames + 1 steps, each followed by a move, from the start itself to the end. With 6
    // frames over 100 pixels a move covers about 16.7. The number of frames must be above zero, as
    // it divides.
    void drag(Point from, Point to, int frames = 6) {
        _level.app.pointers().press(from);
        for (int i = 0; i <= frames; ++i) {
            _level.step();
            _level.app.pointers().move(from + (to - from) * (double(i) / frames));
        }
        _level.app.pointers().release(to);
    }
    void tap(Point place) { drag(place, place, 1); }
    void wait(int frames) { _level.step(frames); }
    // Gives up after 300 frames without a word; a character that was not caught then shows in the
    // result of the level.
    void waitUntilCaught() {
        for (int i = 0; i < 300 && character().visible(); ++i) _level.step();
    }
    // A world that pauses has finished the try, won or lost. After 600 frames the answer is taken
    // as it stands.
    bool wins() {
        for (int i = 0; i < 600 && !_level.world().isPaused(); ++i) _level.step();
        return character().getReachedExit();
    }

private:
    // Looked up at each call, because loading a level replaces its entities. It may be used only
    // while the level has a character.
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
// The order matters: the cannon can be turned and fired for the character only after it has been
// caught.
void turnTheCannonAndFire(Player& player) {
    player.waitUntilCaught();
    player.drag({465, 690}, {430, 646});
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
    for (int i = 0; i < 3; ++i) player.tap({510, 360});
}

TEST(TryLevels, AreWonByWhatTheyShow) {
    struct Case {
        const char* name;
        double degrees, length;
        void (*play)(Player&) = nullptr;  // without it the same launch loses
    };
    LevelFixture level;
    for (const Case& c : {
             Case{"band", 30, 85},
             Case{"slide", 30, 122, liftTheBand},
             Case{"turn", 30, 95, levelTheBand},
             Case{"automated", 40, 115},
             Case{"obstacle", 30, 85},
             Case{"cannon", 20, 70},
             Case{"cannon_rotator", 20, 70, turnTheCannonAndFire},
             Case{"fan", 8, 132},
             Case{"teleport", 10, 85},
             Case{"teleport_inversed", 30, 75},
             Case{"death_zone", 40, 157},
             Case{"smoker", 20, 92, wipeTheSmoker},
             Case{"stretcher", 40, 157, tapTheStretcher},
             Case{"stretcher_flame", 40, 157, tapTheStretcher},
         }) {
        SCOPED_TRACE(c.name);
        Player player(level);
        // Loads the level anew, so the second launch finds nothing of what the first one moved.
        const auto launch = [&] {
            level.loadPackaged(std::string("try/") + c.name);
            level.step(10);
            player.launch(c.degrees, c.length);
        };
        launch();
        if (c.play) c.play(player);
        EXPECT_TRUE(player.wins());
        // Where the player has to act, the same launch is repeated without the action and must
        // lose. This shows that the action wins the level and not the throw.
        if (!c.play) continue;
        launch();
        EXPECT_FALSE(player.wins());
    }
}

// Each level is played twice with the same waits, taps and launch. The runs differ in the ability
// alone, so the result has to equal isUsed.
TEST(TryLevels, OfAbilitiesAreLostWithoutThem) {
    struct Case {
        const char *name, *ability;
        int wait;                 // frames until the ability acts
        std::vector<Point> taps;  // on what it acts
    };
    LevelFixture level;
    for (const Case& c : {
             Case{"magnet", AbilityManager::MAGNET_ABILITY_NAME, 0, {}},
             Case{"stop", AbilityManager::STOP_ABILITY, 200, {{285, 306}}},
             Case{"superclean", AbilityManager::SUPERCLEAN_ABILITY_NAME, 0, {{510, 480}, {660, 420}}},
             Case{"remove_obstacle", AbilityManager::REMOVE_OBSTACLE_ABILITY, 0, {{510, 480}}},
             Case{"slow_down", AbilityManager::SLOW_DOWN_ABILITY, 204, {}},
         }) {
        SCOPED_TRACE(c.name);
        for (const bool isUsed : {true, false}) {
            Player player(level);
            level.loadPackaged(std::string("try/ability_") + c.name);
            player.wait(10);
            if (isUsed) level.world().abilityManager()->startAbility(c.ability);
            // Also waited without the ability, to keep both runs at the same frame.
            player.wait(c.wait);
            for (const Point& tap : c.taps) player.tap(tap);
            player.launch(30, 85);
            EXPECT_EQ(player.wins(), isUsed);
        }
    }
}

}  // namespace
