/*
 * Checks how a plan of touches is timed and then played. The first test looks at the frames that
 * arrange() gives to the acts; the second turns a plan into a script and lets a player carry it
 * out in a running level.
 */
#include "prove/plan.h"

#include "level/character.h"
#include "level/entity_manager.h"
#include "level/level_fixture.h"
#include "workshop/self_play.h"

#include <gtest/gtest.h>

namespace {

const Touchable RAIL = {.kind = Touchable::SLIDES, .home = {300, 700}, .far = {500, 700}, .band = 1};

TEST(Plan, AHandNeedsTimeToSeeButNotForTheOtherEndOfItsBand) {
    const std::vector<Touchable> ends = {RAIL, RAIL, {.kind = Touchable::SLIDES, .far = {0, 100}}};
    Plan plan;
    // The later acts ask for frames 41 and 42, while the first drag runs from 40 for 60 frames. So
    // the second can start at 100 plus the reach, and the third, on another thing, also needs time
    // to see.
    plan.acts = {{0, 1, 40, 60}, {1, 1, 41}, {2, 1, 42}};
    plan.arrange(ends);
    EXPECT_EQ(plan.acts[0].frame, 40);
    EXPECT_EQ(plan.acts[1].frame, 100 + Plan::REACH) << "after a slow drag, he only has to reach";
    EXPECT_EQ(plan.acts[2].frame, plan.acts[1].frame + Touchable::QUICK + Plan::SIGHT);
}

TEST(Plan, ASecondFingerPushesOnWhileTheFirstOneLaunches) {
    LevelFixture level;
    level.load(
        LevelFixture::platforms() +
        "<Entity "
        "CATEGORY='lime_wedge'><chapter>1</chapter><x>500</x><y>300</y><objectSet>0</objectSet></Entity>"
        "<Translation><objectSet>0</objectSet><firstExtremityX>700</firstExtremityX><firstExtremityY>300"
        "</firstExtremityY><secondExtremityX>500</secondExtremityX><secondExtremityY>300</secondExtremityY>"
        "</Translation>");
    level.step();
    const std::vector<Touchable> touchables = Touchable::allOf(level.world());
    ASSERT_EQ(touchables.size(), 1u);
    Plan plan;
    plan.aim = {-60, 60};
    plan.acts = {{0, 1, -1, 60, 20}};
    plan.arrange(touchables);

    SelfPlayer player(plan.script(touchables), "", playedLevel());
    int launched = 0;  // frames
    double placeAtLaunch = 1;
    while (launched < 50) {
        // The player moves before the level steps, so that each step sees the touches of its own
        // frame.
        player.update();
        level.step();
        ASSERT_FALSE(player.isOver());
        if (!level.entities().getLastCharacter()->launched()) continue;
        // Noted in the first launched frame: 20 of the drag's 60 frames should be done, about a
        // third of the way. The other 40 fit into the 50 frames watched, so the drag ends at 1.
        if (launched++ == 0) placeAtLaunch = Touchable::allOf(level.world())[0].start;
    }
    EXPECT_NEAR(placeAtLaunch, 20 / 60.0, 0.1);
    EXPECT_NEAR(Touchable::allOf(level.world())[0].start, 1, 0.01);
}

}  // namespace
