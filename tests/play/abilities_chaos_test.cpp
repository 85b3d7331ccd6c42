// Abilities in any order, at any moment, with everything that a level can hold.

#include "economy/abilities.h"
#include "game_folder.h"
#include "level/ability_manager.h"
#include "level/level_fixture.h"
#include "level/obstacle.h"
#include "platform/random.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

// Acts on a level at random from a seed, so that the same seed gives the same series of choices.
// The order in which a directory lists its files is not fixed by the standard, so which moves a
// level gets depends on the levels played before it.
class Chaos {
public:
    explicit Chaos(uint32_t seed) : _random(seed) {}

    // Of 40 equal chances, 1 skips the level, 11 start an ability, 3 restart the try, 5 drag from
    // a fixed point as for a launch, and 20 drag or tap something in the level.
    void play(LevelFixture& level, int moments) {
        World& world = level.world();
        for (int i = 0; i < moments; ++i) {
            const int what = choose(40);
            if (what == 0) {
                world.abilityManager()->startAbility(AbilityManager::SKIP_LEVEL_ABILITY_NAME);
            } else if (what < 12) {
                const int which = choose(6);
                world.abilityManager()->startAbility(which < 5 ? ABILITIES[which].name
                                                               : AbilityManager::SLOW_DOWN_ABILITY);
            } else if (what < 15) {
                world.reinitializePlayOnEvent();
            } else if (what < 20) {
                drag(level, Point{160, 640}, Point{160.0 - choose(120), 650.0 + choose(110)});
            } else {
                // The list must hold something: for a size of 0, choose gives 0, and things[0]
                // would lie outside it. The place is worked out before the drag, whose steps may
                // change the list.
                const auto& things = level.entities().entityList();
                const Point place =
                    things[size_t(choose(int(things.size())))]->position() * world.physicsScale();
                // Both offsets are 0 in one of four cases, which makes the drag a tap.
                drag(level, place, place + Point{double(choose(2) * 50), double(choose(2) * 50)});
            }
            // May be 0 steps, so that two actions can fall into the same frame.
            level.step(choose(20));
        }
    }

private:
    int choose(int count) { return int(_random.uniform() * count); }
    void drag(LevelFixture& level, Point from, Point to) {
        level.app.pointers().press(from);
        level.step(choose(3));
        level.app.pointers().move(to);
        level.step(choose(3));
        level.app.pointers().release(to);
    }

    Random _random;
};

TEST(AbilitiesChaos, TheNextTryFindsTheLevelAsItWas) {
    LevelFixture level;
    Chaos chaos(1);
    for (const auto& file : std::filesystem::directory_iterator(gameFolder() + "/data/map/try")) {
        if (file.path().extension() != ".xml") continue;
        const std::string name = "try/" + file.path().stem().string();
        SCOPED_TRACE(name);
        level.loadPackaged(name);
        level.step(5);
        // Counted after the first steps and before any chaos, as the number that the restart has
        // to bring back.
        const size_t things = level.entities().entityList().size();
        chaos.play(level, 25);
        level.world().reinitializePlayOnEvent();
        level.step(2);
        EXPECT_EQ(level.entities().entityList().size(), things);
        EXPECT_FALSE(level.world().isPaused());
        EXPECT_FALSE(level.world().abilityManager()->isAbilityActive());
        for (const Ref<PhysicEntity>& entity : level.entities().entityList())
            EXPECT_TRUE(entity->visible() || !as<Obstacle>(entity)) << entity->category();
        chaos.play(level, 3);
        level.close();  // with whatever is on
    }
}

}  // namespace
