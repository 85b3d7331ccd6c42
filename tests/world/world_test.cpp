/*
 * Loads a level of just two platforms and checks where the character stands after a second of
 * frames.
 */
#include "world/level_fixture.h"

#include <gtest/gtest.h>

namespace {

TEST(World, StandsTheCharacterOnItsPlatform) {
    LevelFixture level;
    level.load(LevelFixture::platforms());
    level.step(60);
    const Character* character = level.entities().getLastCharacter();
    ASSERT_TRUE(character);
    EXPECT_NEAR(character->position().x, 200 / 30.0, 0.01);
    // (600 - 18 - 30) / 30 gives 18.4 units.
    EXPECT_NEAR(character->position().y, (600 - 0.3 * 60 - 30) / 30.0, 0.1);
    level.app.savePicture("/tmp/world/first.png");
}

}  // namespace
