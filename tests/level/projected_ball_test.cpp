#include "level/projected_ball.h"

#include "level/ability_manager.h"
#include "level/door.h"
#include "level/level_fixture.h"

#include <gtest/gtest.h>

namespace {

TEST(ProjectedBall, FliesWhereTheLaunchWillGo) {
    LevelFixture level;
    level.loadPackaged("try/band");
    level.step(20);
    Character& character = *level.entities().getLastCharacter();
    ProjectedBall& ghost = *character.projectedBall();
    const Point platform = level.entities().getEntrance()->position() * 30, end = platform + Point{-10, 110};
    const auto fly = [&](const PhysicEntity& ball) {
        std::vector<Point> way;
        for (int i = 0; i < 120; ++i) {
            level.step();
            way.push_back(ball.body()->position());
        }
        return way;
    };

    level.app.pointers().press(platform);
    level.app.pointers().move(end);
    level.step();
    ghost.fakeRelease();
    level.step(2);  // it waits until the aim is still
    const std::vector<Point> shown = fly(ghost);
    EXPECT_GT(ghost.projectedTrajectory()->numChildren(), 20);
    EXPECT_FALSE(character.body()->isActive());

    level.app.pointers().release(end);
    EXPECT_EQ(ghost.projectedTrajectory()->numChildren(), 0);
    const std::vector<Point> flown = fly(character);
    for (size_t i = 0; i < flown.size(); i += 20) {
        SCOPED_TRACE(i);
        EXPECT_LT((flown[i] - shown[i]).length(), 0.2);
    }
}

// A good shot is a matter of pixels, and no finger lets go without a jerk.
TEST(ProjectedBall, ALaunchGoesWhereThePlayerSawItGo) {
    LevelFixture level;
    const auto launch = [&](Point jerk) {
        level.loadPackaged("try/ability_trajectory");
        level.step(10);
        level.world().abilityManager()->startAbility(AbilityManager::TRAJECTORY_ABILITY_NAME);
        const Point platform = level.entities().getEntrance()->position() * 30,
                    end = platform + Point{-43, 74};
        level.app.pointers().press(platform);
        level.app.pointers().move(end);
        level.step(60);
        level.app.pointers().release(end + jerk);
        level.step(100);
        return level.entities().getLastCharacter()->body()->position();
    };
    const Point still = launch({});
    EXPECT_LT((launch({1.5, -1.5}) - still).length(), 0.1);
    EXPECT_GT((launch({4, -4}) - still).length(), 0.1);  // meant, so it counts
}

}  // namespace
