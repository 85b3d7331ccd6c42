/*
 * Plays whole levels through the screens and drives what lies over them: the back button, the menu
 * of abilities, the name of the level and the lessons. Most tests open the board, start a level,
 * press buttons or drag the pointer, and let frames pass before they look at the result. The state
 * is shared through the engine singleton, the current character and the charges of the abilities,
 * so the helpers set these to known values before a level starts. Frames matter, because a press
 * or a restart takes effect only as the game runs on.
 */
#include "economy/abilities.h"
#include "game/played_game.h"
#include "level/ability_manager.h"
#include "level/character.h"
#include "level/collision_manager.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/graphic_engine.h"
#include "level/launch_gesture.h"
#include "level/mouse_manager.h"
#include "level/render_entity.h"
#include "level/render_manager.h"
#include "level/world.h"
#include "platform/files.h"
#include "play/map_manager.h"
#include "play/play_session.h"
#include "play/tutorial_manager.h"
#include "play/ui_manager.h"
#include "server/data_layer.h"
#include "story/unlock_manager.h"

namespace {

// Reaches the parts of the running game through the engine each time instead of keeping
// references, since a new level may bring a new world or session.
struct HudTest : PlayedGame {
    static GombleEngine& engine() { return *GombleEngine::getInstance(); }
    static World& world() { return *engine().EngineWorld(); }
    static UiManager& hud() { return engine().EngineSession()->hud(); }
    static PowerupContainer& menu() { return *hud().mAbilityContainer; }

    // The first level for a player who has these members of the family, and charges of each ability.
    void startLevelWith(std::initializer_list<const char*> family, int charges) {
        startBoard();
        for (const char* member : family) engine().EngineUnlockManager()->forceUnlockCharacter(member);
        // An unlock may bring popups one after another, so they are hidden and given 5 frames
        // until none is left. The level can then be chosen on the board.
        while (popups().isPopupShown()) {
            popups().hideAllPopups();
            frames(5);
        }
        GombleEngine::CURRENT_CHARACTER = GombleEngine::CHARACTER_NAME_DAD;
        // Adds the difference, which may be negative, so that each ability ends with exactly this
        // number of charges whatever it had before.
        for (const FamilyAbility& ability : ABILITIES) ability.addCharges(charges - ability.charges());
        startLevel(1);
    }
    // Any level as one of that kind, from the screen that is shown.
    void startLevelAs(PlayedLevel::Kind kind) {
        const auto level = make<PlayedLevel>(kind);
        level->document = Xml::parse(Files::readNow("data/map/try/band.xml").bytes);
        engine().EngineMapManager()->play(level);
        // A failed ASSERT leaves only this helper, not the test that called it.
        ASSERT_TRUE(waitFor("level_ready"));
        frames(10);
    }
    static bool isOn(const char* ability) { return world().abilityManager()->isAbilityActiveByName(ability); }
    static std::string shownCharges(const char* button, const char* count) {
        return menu().findButton(button)->findTextObject(count)->getText();
    }
};

TEST_F(HudTest, ThePressOnTheBackButtonNeverReachesTheLevelAndLeadsToItsBoard) {
    startBoard();
    startLevel(1);
    // It lies over the platform, as it may in a level that a player has built.
    HudButton* back = hud().findButton("hud_back_button_world");
    const Point entrance = world().entityManager()->getEntrance()->position() * world().physicsScale();
    // Moves the button up and to the left of the entrance so that the press lands on it as well as
    // on the platform below.
    back->setPosition(entrance.x - 36, entrance.y - 36);
    app.pointers().press(entrance);
    frames(2);
    // The same drag launches the character when no button is in the way, as the test of the hand
    // in flight does. Here it must not even begin a launch gesture.
    app.pointers().move(entrance + Point{-60, 90});
    frames(2);
    EXPECT_EQ(LaunchGesture::current(), nullptr);
    app.pointers().release(entrance + Point{-60, 90});
    frames(12);
    EXPECT_TRUE(waitFor("metaGameMenuScreen"));
    EXPECT_FALSE(findShown(app.stage(), "hud_back_button_world"));
}

TEST_F(HudTest, TheNameOfALevelLiesOverItsBoardsAndUnderWhatCanBeCaught) {
    startBoard();
    startLevel(1);
    frames(2);
    const GraphicEngine* level = engine().WorldGraphicEngine();
    // Children with a higher index are drawn later and so lie on top. The name and the sprites are
    // compared within the same parent, which makes their indexes comparable.
    const int name = level->getChildIndex(hud().findTextObject("gamehud_txt_level"));
    int boards = 0, peppers = 0;
    for (const Ref<RenderEntity>& thing : world().renderManager()->drawList()) {
        const int order = level->getChildIndex(thing->sprite());
        if (thing->category() == "platform_static") {
            ++boards;
            EXPECT_LT(order, name);
        } else if (thing->category() == "red_pepper") {
            ++peppers;
            EXPECT_GT(order, name);
        }
    }
    // Without these counts the test would also pass on a level that has no boards or peppers,
    // since the loop would compare nothing.
    EXPECT_GT(boards, 0);
    EXPECT_GT(peppers, 0);
}

TEST_F(HudTest, ALevelThatIsLeftWhileItLoadsBringsNoHud) {
    startBoard();
    press("level_1");
    // Leaves as soon as there is a world, while the level is still loading.
    ASSERT_TRUE(WholeGame::waitFor([] { return engine().EngineWorld() != nullptr; }));
    engine().EngineSession()->back();
    ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    // Lets real time pass as well as frames, so that a load still under way has a chance to finish
    // and to bring up the hud by mistake.
    for (int i = 0; i < 10; ++i) {
        frames(10);
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    EXPECT_FALSE(hud().layer().parent());
    EXPECT_TRUE(hud().mButtons.empty());
}

TEST_F(HudTest, EveryKindOfLevelIsLeftForTheScreenThatItCameFrom) {
    startBoard();
    struct Case {
        PlayedLevel::Kind level;
        const char* screen;
    };
    using Kind = PlayedLevel::Kind;
    for (const Case& c : {Case{Kind::Friends, "profileMenuScreen"},
                          {Kind::Featured, "featuredMenuScreen"},
                          {Kind::TopWeekly, "topWeeklyMenuScreen"},
                          {Kind::Bonus, "metaGameMenuScreen"},
                          {Kind::Challenge, "challengeMenuScreen"}}) {
        SCOPED_TRACE(c.screen);
        // Goes to the screen first and waits until it is the current one, because the level
        // remembers where it was opened from.
        screens().switchWindow(screens().getScreen(c.screen), screens().currentMenuScreen());
        ASSERT_TRUE(WholeGame::waitFor([&] { return screens().currentMenuScreen()->name() == c.screen; }));
        startLevelAs(c.level);
        press("hud_back_button_world");
        EXPECT_TRUE(WholeGame::waitFor([&] { return screens().currentMenuScreen()->name() == c.screen; }));
        EXPECT_TRUE(engine().isInNavigationMenu());
        // Gives the change of screen time to settle before the next case starts another one.
        frames(30);
    }
}

TEST_F(HudTest, AnAbilityCostsAChargeAndLastsForOneTry) {
    startLevelWith({"dad"}, 3);
    press("ui_powerup_dad_icon");
    EXPECT_TRUE(isOn("TRAJECTORY_ABILITY"));
    EXPECT_EQ(ABILITIES[0].charges(), 2);
    // The menu is hidden while an ability is on, and comes back with the next try.
    EXPECT_FALSE(menu().visible());
    press("ui_powerup_trajectory_icon");  // it is on already
    EXPECT_EQ(ABILITIES[0].charges(), 2);
    // Reads the file itself rather than the state in memory: the charge has to be saved when it is
    // spent, not only when the level ends.
    const Xml file = Xml::parse(Storage::read(DataLayer::PROGRESS_FILE));
    EXPECT_EQ(file.child("abilityData").integer("trajectoryAbility"), 2);

    world().reinitializePlay();
    EXPECT_FALSE(isOn("TRAJECTORY_ABILITY"));
    EXPECT_TRUE(menu().visible());
    EXPECT_EQ(shownCharges("ui_powerup_dad_icon", "txt_powerup_amount_dad"), "2");
}

// The charge is taken by a frame that runs after the button, not by the button itself. In the
// first round the try is lost before any such frame, so 3 charges stay 3. In the second round one
// frame passes first, so 3 become 2. In both rounds the ability is off once the new try has begun.
TEST_F(HudTest, AnAbilityThatStartsInTheLastFrameOfALostTryCostsNothing) {
    startLevelWith({"dad"}, 3);
    for (const int left : {3, 2}) {
        // Calls the action directly, so that the loss can follow with no frame between them.
        menu().findButton("ui_powerup_dad_icon")->doUIButtonAction();
        if (left == 2) frames(1);
        world().collisionManager()->lose(World::FAST_REINITIALIZE_DELAY);
        frames(30);
        EXPECT_FALSE(isOn("TRAJECTORY_ABILITY"));
        EXPECT_EQ(ABILITIES[0].charges(), left);
        EXPECT_EQ(shownCharges("ui_powerup_dad_icon", "txt_powerup_amount_dad"), std::to_string(left));
    }
}

TEST_F(HudTest, WithoutChargesAnAbilityIsOfferedAndWhatIsBoughtShows) {
    startLevelWith({"dad", "mom"}, 0);
    // An ability without charges shows a plus sign in place of the number.
    EXPECT_EQ(shownCharges("ui_powerup_mom_icon", "txt_powerup_amount_mom"), "+");
    press("ui_powerup_mom_icon");
    EXPECT_TRUE(waitFor("popup_add_ability"));
    // The offer is for the character whose button was pressed, so the current one changes from dad
    // to mom.
    EXPECT_EQ(GombleEngine::CURRENT_CHARACTER, "mom");
    ABILITIES[1].addCharges(3);  // bought
    popups().hideAllPopups();
    frames(5);
    EXPECT_EQ(shownCharges("ui_powerup_mom_icon", "txt_powerup_amount_mom"), "3");
    press("ui_powerup_gpop_icon");  // is locked
    EXPECT_TRUE(waitFor("popup_metagame_char_unlock"));
    // A locked member of the family brings another popup and leaves the current character as it
    // was.
    EXPECT_EQ(GombleEngine::CURRENT_CHARACTER, "mom");
}

// A lesson has two stages. At first only the highlighted button answers; once it has been pressed,
// the highlight moves to a thing in the level. The lesson is ended by hand here, and after that
// the back button works again.
TEST_F(HudTest, ALessonLeavesOneButtonThenOneThingToTapAndIsFree) {
    startLevelWith({"dad", "sis"}, 3);
    engine().EngineTutorialManager()->initializeTutorial("tutorial_stop");
    hud().startTutorial();
    // Brings the menu up to date with the lesson before the highlighted place is read, since the
    // place is that of a button in it.
    menu().updatePowers();
    const std::optional<Point> button = hud().highlightedPlace();
    ASSERT_TRUE(button);
    // Both are outside the lesson, so neither may start an ability or leave the level.
    for (const char* other : {"ui_powerup_dad_icon", "hud_back_button_world"}) press(other);
    EXPECT_FALSE(world().abilityManager()->isAbilityActive());
    EXPECT_EQ(world().state(), World::STATE_PLAY);

    app.pointers().press(*button);
    app.pointers().release(*button);
    frames(30);
    EXPECT_TRUE(isOn("STOP_ABILITY"));
    // Still 3, as an ability used in a lesson costs no charge.
    EXPECT_EQ(findAbility(&FamilyAbility::name, "STOP_ABILITY")->charges(), 3);
    ASSERT_TRUE(hud().highlightedPlace());
    EXPECT_NE(*hud().highlightedPlace(), *button);
    // The player has to tap something in the level next, so input to it must be open again.
    EXPECT_FALSE(engine().EngineMouseManager()->isInputLock());

    engine().EngineTutorialManager()->stopTutorial();
    EXPECT_FALSE(hud().highlightedPlace());
    press("hud_back_button_world");
    EXPECT_TRUE(waitFor("metaGameMenuScreen"));
}

TEST_F(HudTest, ALessonWaitsUntilNothingLiesOverTheLevel) {
    startLevelWith({"dad", "sis"}, 3);
    // A held world stands for a level with something over it. The lesson is started in that state
    // and shows its place only after begin, without being started again.
    world().hold();
    frames(2);
    engine().EngineTutorialManager()->initializeTutorial("tutorial_stop");
    hud().startTutorial();
    EXPECT_FALSE(hud().highlightedPlace());
    world().begin();
    frames(2);
    EXPECT_TRUE(hud().highlightedPlace());
}

TEST_F(HudTest, TheHandThatMovesThingsInFlightComesWithTheLaunch) {
    startBoard();
    startLevel(1);
    engine().EngineTutorialManager()->initializeTutorial(TutorialManager::TUTORIAL_ARROW_FLIGHT);
    const AnimEngineObject* hand = hud().findButton("tutorial_arrow_flight")->getAnimObject();
    frames(10);
    // The lesson is already set, but the hand stays hidden both before the drag and during it.
    // Only the release, which launches the character, shows it.
    EXPECT_TRUE(hand->getIsHidden());

    const Point entrance = world().entityManager()->getEntrance()->position() * world().physicsScale();
    app.pointers().press(entrance);
    app.pointers().move(entrance + Point{-60, 90});
    frames(2);
    EXPECT_TRUE(hand->getIsHidden());
    app.pointers().release(entrance + Point{-60, 90});
    frames(10);
    EXPECT_FALSE(hand->getIsHidden());

    world().reinitializePlay();
    frames(5);
    // A new try puts the character back at the entrance, so the hand has to wait for the next
    // launch.
    EXPECT_TRUE(hand->getIsHidden());
}

}  // namespace
