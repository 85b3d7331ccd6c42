/*
 * Plays the first level with the back button lying over the entrance platform and drags from there
 * as for a launch, to check that the press goes to the button alone.
 */
#include "game/played_game.h"
#include "hud/ui_manager.h"
#include "input/launch_gesture.h"
#include "objects/character.h"
#include "objects/door.h"
#include "world/entity_manager.h"
#include "world/world.h"

namespace {

struct HudTest : PlayedGame {
    static World& world() { return *GombleEngine::getInstance()->EngineWorld(); }
};

TEST_F(HudTest, ThePressOnTheBackButtonNeverReachesTheLevelAndLeadsToItsBoard) {
    startBoard();
    startLevel(1);
    // It lies over the platform, as it may in a level that a player has built.
    HudButton* back = world().uiManager()->findButton("hud_back_button_world");
    const Point entrance = world().entityManager()->getEntrance()->position() * world().physicsScale();
    // Shifted up and left of the entrance by 36, so that the press lands within the button.
    back->setPosition(entrance.x - 36, entrance.y - 36);
    app.pointers().press(entrance);
    frames(2);
    app.pointers().move(entrance + Point{-60, 90});
    frames(2);
    // Asked while the pointer is still down and has moved, when a launch drag would be under way.
    EXPECT_EQ(LaunchGesture::current(), nullptr);
    app.pointers().release(entrance + Point{-60, 90});
    frames(12);
    EXPECT_TRUE(waitFor("metaGameMenuScreen"));
    EXPECT_FALSE(findShown(app.stage(), "hud_back_button_world"));
}

}  // namespace
