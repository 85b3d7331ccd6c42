/*
 * Checks how the world maps its design of 1024 by 768 pixels, at 30 to a physics unit, to screens,
 * bounds and walls. The first test builds an app of its own for each screen size, while the others
 * load a level through the fixture. Expected places are written in pixels and divided by 30 where
 * the world takes units.
 */
#include "level/level_fixture.h"

#include <gtest/gtest.h>

namespace {

TEST(WorldSpace, FitsTheDesignToTheScreen) {
    struct Case {
        int width, height;
        double zoom;
    };
    // The smaller of the two ratios decides, so that the whole design fits: 1024 by 600 gives 600
    // / 768 = 0.78125 and a scale of 23.4375.
    for (const Case& c : {Case{1024, 768, 1}, {1024, 600, 600 / 768.0}, {900, 768, 900 / 1024.0}}) {
        const App app({.stageWidth = c.width, .stageHeight = c.height});
        const auto engine = make<GombleEngine>();
        const auto world = make<World>();
        EXPECT_DOUBLE_EQ(world->physicsScale(), 30 * c.zoom);
        world->setState(World::STATE_EDITOR);
        const Point point = world->revertZoomFromPosition(world->applyZoomToPosition({100, 200}));
        EXPECT_NEAR(point.x, 100, 1e-9);
        EXPECT_NEAR(point.y, 200, 1e-9);
    }
}

TEST(WorldSpace, ATouchOfTheBoundsIsInside) {
    LevelFixture level;
    level.load(LevelFixture::platforms());
    const Entity::Extents extents{1, 1, 2, 2};
    const World& world = level.world();
    EXPECT_TRUE(world.isWithinWorldBounds({1, 2}, extents));
    // An overlap of 0.00005 units still passes as a touch, while one of 0.001 below does not.
    EXPECT_TRUE(world.isWithinWorldBounds({0.99995, 2}, extents));
    EXPECT_FALSE(world.isWithinWorldBounds({0.999, 2}, extents));
    EXPECT_TRUE(world.isWithinWorldBounds({1024 / 30.0 - 1, 768 / 30.0 - 2}, extents));
    EXPECT_FALSE(world.isWithinWorldBounds({1024 / 30.0, 5}, extents));
}

TEST(WorldSpace, WallsStandAroundTheLevelBeyondTheCharacter) {
    LevelFixture level;
    level.load(LevelFixture::platforms());
    std::vector<Rect> walls;
    for (const auto& entity : level.entities().entityList()) {
        if (entity->type() != "Wall") continue;
        // Positions are centres, so half the size leads to the corner.
        const Point corner = (entity->position() - entity->size() * 0.5) * 30, size = entity->size() * 30;
        walls.push_back({std::round(corner.x), std::round(corner.y), std::round(size.x), std::round(size.y)});
    }
    ASSERT_EQ(walls.size(), 4u);
    // The index counts too: the walls come in the order above, below, left, right.
    EXPECT_EQ(walls[0].bottom(), -90);  // the character is 60 wide
    EXPECT_EQ(walls[1].y, 768 + 60);
    EXPECT_EQ(walls[2].right(), -90);
    EXPECT_EQ(walls[3].x, 1024 + 90);
}

}  // namespace
