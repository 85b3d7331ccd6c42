#include "play/play_session.h"

#include "game/played_game.h"
#include "level/character.h"
#include "level/collision_manager.h"
#include "level/entity_manager.h"
#include "level/world.h"
#include "player/saved_game.h"
#include "story/story.h"

namespace {

struct SessionTest : PlayedGame {
    static World& world() { return *GombleEngine::getInstance()->EngineWorld(); }
    // The character stands on the exit, and cheers.
    void land() {
        world().collisionManager()->bringCharacterToExit(Character::SUCCESS_STATE);
        frames(10);
        ASSERT_EQ(world().state(), World::STATE_PLAY);
    }
    SavedGame& progress = SavedGame::getInstance();
};

TEST_F(SessionTest, AWinCountsFromTheLandingOnWhateverIsPressedThen) {
    startBoard();
    startLevel(1);
    land();
    pressBack();
    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    EXPECT_TRUE(progress.getLevelScore(1, 1)->isCompleted);
    EXPECT_TRUE(Story::isNextLevel(1, 2));

    startLevel(2);
    land();
    ASSERT_TRUE(waitFor("popup_level_win"));
    pressBack();
    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    EXPECT_TRUE(Story::isNextLevel(1, 3));
    end();  // the game is killed: what was saved counts
    start();
    EXPECT_TRUE(Story::isNextLevel(1, 3));
}

TEST_F(SessionTest, WhoLeavesALevelThatIsPausedPlaysTheNextOne) {
    startBoard();
    startLevel(1);
    land();
    ASSERT_TRUE(waitFor("popup_level_win"));
    app.dispatchEvent(Event::DEACTIVATE);
    app.dispatchEvent(Event::ACTIVATE);
    ASSERT_TRUE(waitFor("popup_pause_gameplay"));
    pressBack();
    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    frames(60);
    EXPECT_FALSE(popups().isPopupShown());
    startLevel(1);
    EXPECT_FALSE(world().isPaused());
}

}  // namespace
