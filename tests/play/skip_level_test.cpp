// The family flies over a level of the story, from the board back to the board.

#include "dialogs/interstitial_popup.h"
#include "game/played_game.h"
#include "level/ability_manager.h"
#include "level/character.h"
#include "level/collision_manager.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/score_manager.h"
#include "level/world.h"
#include "play/play_session.h"
#include "player/saved_game.h"

namespace {

// The tests go through the game as a player does, by pressing shown buttons, and reach into the
// world only to start the flight or to use up the tries.
struct SkipLevelTest : PlayedGame {
    // A failed ASSERT leaves only this helper, so the test goes on after the call. A level can be
    // entered only if the board lets its button work, so the later calls also show that each
    // skipped level has opened the next.
    void playLevel(const char* button) {
        press(button);
        ASSERT_TRUE(waitFor("popup_interstitial"));
        press("play");
        ASSERT_TRUE(waitFor("level_ready"));
        frames(30);
        popups().hideAllPopups();  // a lesson
    }
    static World& world() { return *GombleEngine::getInstance()->EngineWorld(); }
    static void skip() { world().abilityManager()->startAbility(AbilityManager::SKIP_LEVEL_ABILITY_NAME); }
};

TEST_F(SkipLevelTest, TheLevelIsDoneWithoutAScoreAndTheNextOneOpens) {
    startBoard();
    SavedGame& progress = SavedGame::getInstance();

    playLevel("level_1");
    skip();
    frames(30);
    // The entrance lies in physics units, while pointers need pixels, hence the factor. The drag
    // from there by (-40, 80) is one that could launch a character, and during the flight it must
    // not.
    const Point platform = world().entityManager()->getEntrance()->position() * world().physicsScale();
    app.pointers().press(platform);
    frames(2);
    app.pointers().move(platform + Point{-40, 80});
    app.pointers().release(platform + Point{-40, 80});
    frames(10);
    EXPECT_FALSE(world().entityManager()->getLastCharacter()->launched());
    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    EXPECT_TRUE(progress.getLevelScore(1, 1)->isCompleted);
    EXPECT_EQ(progress.getLevelScore(1, 1)->score, 0);

    // Once the tries are used up, a popup offers it.
    playLevel("level_2");
    // One skip is in stock, so the button of the popup uses it up and the count falls from 1 to 0.
    progress.setSkipLevelAbility(1);
    GombleEngine::getInstance()->EngineScoreManager()->setNumTriesLeft(0);
    world().collisionManager()->lose(0);
    ASSERT_TRUE(waitFor("popup_interstitial"));
    getInterStilialPopup()->actionAbility("ui_popup_buy_skip");
    EXPECT_EQ(progress.getSkipLevelAbility(), 0);
    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    EXPECT_TRUE(progress.getLevelScore(1, 2)->isCompleted);

    // Who leaves in the middle of the flight has not skipped the level.
    playLevel("level_3");
    skip();
    frames(30);
    GombleEngine::getInstance()->EngineSession()->close();
    // The frames after the close give anything left of the flight time to run, which would show if
    // it still marked level 3 as completed.
    frames(300);
    EXPECT_FALSE(progress.getLevelScore(1, 3)->isCompleted);
}

}  // namespace
