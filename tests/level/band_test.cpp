/*
 * Hits, drags and deletes a band of a packaged level to see how it hangs on what carries it. The
 * level is loaded anew for each test and stepped once, and the carrier is then reached from the
 * band through its first peg. The tests act on either of them and step the level until the effect
 * shows.
 */
#include "level/gomble.h"
#include "level/interactive_element.h"
#include "level/level_fixture.h"

#include <gtest/gtest.h>

namespace {

struct BandTest : testing::Test {
    // One that a sliding tortilla carries.
    BandTest() {
        level.loadPackaged("try/slide");
        level.step();
    }

    Gomble& band() { return *level.entities().gombleList().front(); }
    InteractiveElement& carrier() { return *band().firstPeg()->attachedEntity(); }

    LevelFixture level;
};

TEST_F(BandTest, SwingsLongerTheNearerToItsMiddleItIsHit) {
    struct Case {
        const char* where;
        double along;  // share of half its length
        int frames;
    };
    for (const Case& c : {Case{"at its middle", 0, 37}, {"at its end", 1, 13}}) {
        SCOPED_TRACE(c.where);
        Plank& plank = *band().plank();
        // The place of the hit is measured from the middle of the plank, so a share of 1 is half
        // its length away, at the end.
        plank.startVibration({c.along * plank.size().x / 2, 0});
        int frames = 0;
        for (; plank.vibrationOn(); ++frames) level.step();
        EXPECT_EQ(frames, c.frames);
    }
}

TEST_F(BandTest, GoesWhereItsCarrierIsDragged) {
    const Point before = band().plank()->position();
    carrier().setOffsetVector({0, 0});
    carrier().onActivation();
    // Fixed before the loop, so that each step pulls towards the same place. Of the way {-1, -3}
    // the rail lets just the -3 through.
    const Point pointer = carrier().position() - Point{1, 3};
    for (int i = 0; i < 5; ++i) {
        carrier().moveToward(pointer);
        level.step();
    }
    const Point way = band().plank()->position() - before;
    EXPECT_NEAR(way.x, 0, 0.01);  // along its rail
    EXPECT_NEAR(way.y, -3, 0.01);
}

TEST_F(BandTest, IsHeldAtItsEndsWhateverFallsOnIt) {
    const Point before = band().plank()->body()->position();
    Character& character = *level.entities().getLastCharacter();
    character.setPosition(before - Point{1, 6});
    // Has to come before the fall, since an unlaunched character touches nothing but the entrance.
    character.setLaunched(true);
    level.step(25);
    EXPECT_LT(character.position().y, before.y);  // it didn't fall through
    EXPECT_LT((band().plank()->body()->position() - before).length(), 0.1);
}

TEST_F(BandTest, EndsWithItsCarrier) {
    // A weak handle doesn't keep the plank alive and turns false once it is destroyed.
    const Weak<Plank> plank = band().plank();
    level.entities().deletionList().push_back(&carrier());
    level.step();
    EXPECT_TRUE(level.entities().gombleList().empty());
    EXPECT_FALSE(plank);
}

}  // namespace
