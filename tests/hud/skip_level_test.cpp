// The family flies over a level of the story, from the board back to the board.

#include "game/played_game.h"
#include "hud/ability_manager.h"
#include "objects/character.h"
#include "objects/door.h"
#include "player/saved_game.h"
#include "screens/story_screen.h"
#include "world/entity_manager.h"
#include "world/world.h"

namespace {

struct SkipLevelTest : PlayedGame {
    // Goes the way of a player on the board: the button of the level, the popup, then its play
    // button. Each screen has to be there before the next press. A failed ASSERT_TRUE leaves this
    // helper, not the test that called it.
    void playLevel(const char* button) {
        press(button);
        ASSERT_TRUE(waitFor("popup_interstitial"));
        press("play");
        ASSERT_TRUE(waitFor("level_ready"));
    }
    static World& world() { return *GombleEngine::getInstance()->EngineWorld(); }
    static void skip() { world().abilityManager()->startAbility(AbilityManager::SKIP_LEVEL_ABILITY_NAME); }
};

TEST_F(SkipLevelTest, TheLevelIsDoneWithoutAScoreAndTheNextOneOpens) {
    start();
    press("act_1_1");
    ASSERT_TRUE(waitFor("story_1_1"));
    screens().storyScreen()->skipAllPages();
    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    playLevel("level_1");
    skip();
    frames(30);
    // Thirty frames into the flight, a drag down from the platform must leave the character
    // unlaunched.
    const Point platform = world().entityManager()->getEntrance()->position() * world().physicsScale();
    app.pointers().press(platform);
    frames(2);
    app.pointers().move(platform + Point{-40, 80});
    app.pointers().release(platform + Point{-40, 80});
    frames(10);
    EXPECT_FALSE(world().entityManager()->getLastCharacter()->launched());

    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    SavedGame& progress = SavedGame::getInstance();
    // The level counts as completed at a score of 0, and that is enough to open level 2, which is
    // played below.
    EXPECT_TRUE(progress.getLevelScore(1, 1)->isCompleted);
    EXPECT_EQ(progress.getLevelScore(1, 1)->score, 0);
    EXPECT_TRUE(progress.isLevelUnlocked(1, 2));

    // Somebody leaves in the middle of the flight.
    playLevel("level_2");
    skip();
    frames(30);
    GombleEngine::getInstance()->requestWorldDestruction();
    // The frames go on after the world was told to go, so that a late end of the flight would
    // still show up as a completed level.
    frames(300);
    EXPECT_FALSE(progress.getLevelScore(1, 2)->isCompleted);
}

}  // namespace
