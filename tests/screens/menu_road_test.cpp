/*
 * Plays the game from the preloader to the board frame by frame and checks which screen or popup
 * each press leads to. start() or a new preloader brings the game up, and presses go in by the
 * names of shown objects. Screens change over several frames, so a waitFor often has to stand
 * between a press and what relies on it. Progress carries over from end() to the next start()
 * within a test.
 */
#include "animation/anim_engine.h"
#include "engine/loc_manager.h"
#include "game/played_game.h"
#include "player/saved_game.h"
#include "screens/chapter_menu_screen.h"
#include "screens/profile_menu_screen.h"
#include "screens/story_screen.h"
#include "server/data_layer.h"
#include "sound/sound_manager.h"

#include <filesystem>
#include <unistd.h>

namespace {

using MenuRoadTest = PlayedGame;

TEST_F(MenuRoadTest, TheSplashShowsForThreeSeconds) {
    preloader = make<GomblePreloader>();
    // At 60 frames a second three seconds are 180 frames: after 179 the engine must not exist yet,
    // after 182 it must.
    frames(179);
    EXPECT_EQ(GombleEngine::getInstance(), nullptr);
    frames(3);
    EXPECT_NE(GombleEngine::getInstance(), nullptr);
}

TEST_F(MenuRoadTest, ANewPlayerFindsOneActOpenAndIsToldItsStoryOnce) {
    start();
    EXPECT_TRUE(SoundManager::getInstance().isMusicPlayingById("BackGround_Music1"));
    press("act_1_2");
    EXPECT_EQ(screens().currentMenuScreen(), screens().chapterMenuScreen());
    press("act_1_1");
    ASSERT_TRUE(waitFor("story_1_1"));
    EXPECT_FALSE(screens().storyScreen()->seen());
    frames(60 * 4 + 5);
    EXPECT_TRUE(findShown(app.stage(), "story_1_2"));
    screens().storyScreen()->skipAllPages();
    EXPECT_TRUE(screens().storyScreen()->seen());
}

TEST_F(MenuRoadTest, WhoWantsFriendsIsToldThatNobodyAnswersAndPlaysOn) {
    preloader = make<GomblePreloader>();
    ASSERT_TRUE(waitFor("popup_pre_facebook")) << Log::lastError();
    press("ui_pre_facebook_button_green");
    ASSERT_TRUE(waitFor("popup_server_error")) << Log::lastError();
    EXPECT_EQ(screens().currentMenuScreen(), screens().chapterMenuScreen());
    press("ui_server_button_close");
    EXPECT_TRUE(waitFor("chapterMenuScreen"));
}

TEST_F(MenuRoadTest, AGuestMayDeclineWhatIsNewAndStayOnTheBoard) {
    startBoard();
    for (const char* news : {PopupIds::POPUP_BUILD_UNLOCKED, PopupIds::POPUP_FEATURED_UNLOCKED}) {
        SCOPED_TRACE(news);
        popups().showPopup(news);
        ASSERT_TRUE(waitFor(news));
        press("ui_popup_close");
        EXPECT_TRUE(waitFor("metaGameMenuScreen"));
    }
}

TEST_F(MenuRoadTest, BackNeverLeadsToAPageOfLongAgoNorRoundInCircles) {
    startBoard();
    MenuScreen *board = screens().currentMenuScreen(), *profile = screens().profileScreen();
    MenuScreen* challenges = screens().getScreen(MenuScreenManager::SCREEN_CHALLENGE);
    const auto open = [&](MenuScreen* screen) {
        // The way back is noted before the switch, while the old screen is still the current one.
        // The wait matters too, as the next call takes the current screen as its starting point.
        screens().leadBackHere(*screen);
        screens().switchWindow(screen, screens().currentMenuScreen());
        return WholeGame::waitFor([&] { return screens().currentMenuScreen() == screen; });
    };
    ASSERT_TRUE(open(profile) && open(challenges) && open(profile) && open(challenges));
    // The profile was opened from the board first and from the challenges later. Had the second
    // visit counted, the two pages would name each other and back would never reach the board.
    EXPECT_EQ(challenges->mPreviousScreen.get(), profile);
    EXPECT_EQ(profile->mPreviousScreen.get(), board);
    ASSERT_TRUE(open(board) && open(challenges));
    EXPECT_EQ(challenges->mPreviousScreen.get(), board);
}

TEST_F(MenuRoadTest, AnActThatIsDoneOpensTheNextOneWhichThenShines) {
    const auto shows = [&](const char* act, const char* part) {
        // The act buttons have parts of the same names, so a part is sought inside the one button
        // and not on the whole stage.
        auto* button = as<Sprite>(findShown(app.stage(), act));
        return button && findShown(*button, part);
    };
    start();
    EXPECT_TRUE(shows("act_1_1", "ui_main_menu_bubble"));
    EXPECT_FALSE(shows("act_1_1", "ui_main_menu_act_lock"));
    EXPECT_TRUE(shows("act_1_2", "ui_main_menu_act_lock"));
    EXPECT_FALSE(shows("act_1_2", "ui_main_menu_bubble"));
    const double first = findShown(app.stage(), "act_button_halo")->localToGlobal({}).y;

    SavedGame::getInstance().completeAct(1, 1);
    screens().switchWindow(MenuScreenManager::SCREEN_CHALLENGE);
    screens().switchWindow(MenuScreenManager::SCREEN_CHAPTER);
    frames(10);
    EXPECT_TRUE(shows("act_1_2", "ui_main_menu_bubble"));
    EXPECT_GT(findShown(app.stage(), "act_button_halo")->localToGlobal({}).y, first + 50);
}

TEST_F(MenuRoadTest, TheBackKeyLeadsToTheScreenBeforeAndAtLastOutOfTheGame) {
    start();
    press("act_1_1");
    ASSERT_TRUE(waitFor("story_1_1"));
    pressBack();
    ASSERT_TRUE(waitFor("chapterMenuScreen"));
    pressBack();
    ASSERT_TRUE(waitFor("popup_exit_application"));
    pressBack();
    EXPECT_TRUE(popups().isShowing("popup_exit_application"));
}

TEST_F(MenuRoadTest, WhoLeavesReadsWhetherHisProgressIsSaved) {
    start();
    // A save passes through this file beside the progress, named with the process id, so what the
    // test puts there decides how the save fails.
    const std::string beside =
        folder.path + "/" + DataLayer::PROGRESS_FILE + "." + std::to_string(getpid()) + ".new";
    const auto expectText = [&](const char* id) {
        frames(5);
        pressBack();
        ASSERT_TRUE(waitFor("popup_exit_application"));
        EXPECT_EQ(popups().getCurrentPopupDisplayed()->findTextObject("txt_exit_text")->getText(),
                  LocManager::getInstance().getStringByID(id));
        press("ui_pre_facebook_button_green");
    };
    expectText("ExitText");
    // Linux lets /dev/full be opened but fails each write for lack of space, so it acts as a full
    // disk.
    std::filesystem::create_symlink("/dev/full", beside);
    expectText("ExitDiskFull");
    // A directory can't be opened for writing, and with something inside a plain remove can't
    // clear it away either, so the save fails for another reason than a full disk.
    std::filesystem::create_directories(beside + "/in the way");
    expectText("ExitNotWritten");
    std::filesystem::remove_all(beside);
    expectText("ExitText");
}

TEST_F(MenuRoadTest, AnotherDataLoadBringsNewScreensWhosePressesActOnce) {
    start();
    // Held weakly, or the test itself would keep the old screen alive and the check below couldn't
    // see it go.
    const Weak<MenuScreen> old = screens().chapterMenuScreen();
    const auto popup = AnimEngine::getInstance().registerAnimEngineObject("ui_popup_pepper_full");
    popup->startAssetsLoad();
    GombleEngine::getInstance()->onFacebookDisconnection();
    ASSERT_TRUE(waitFor("chapterMenuScreen"));
    frames(10);
    EXPECT_FALSE(old);
    EXPECT_EQ(screens().mMenuScreensArray.size(), 10);
    // Popups stay, and so do their animations.
    popup->SetNaturalPos(70, 80);
    // An x of 70 on the bitmap shows that the animation still passes its position on after the
    // reload.
    frames(2);
    EXPECT_EQ(popup->getBitmap()->x(), 70);
    if (popups().isPopupShown()) press("ui_popup_close");  // an offer comes up now and then
    press("act_1_1");
    EXPECT_TRUE(waitFor("story_1_1"));
}

TEST_F(MenuRoadTest, TheProgressIsThereAfterARestart) {
    start();
    EXPECT_TRUE(SavedGame::getInstance().getChapterMenuScreenShowedOnce());
    SavedGame::getInstance().setHearts(7);
    GombleEngine::getInstance()->EngineMenuScreenManager()->chapterMenuScreen()->setActJustUnlocked(1, 1);
    end();
    start();
    EXPECT_TRUE(SavedGame::getInstance().getChapterMenuScreenShowedOnce());
    // A start adds one, so the count is 2 only if the first run's 1 was written and read again.
    EXPECT_EQ(SavedGame::getInstance().getNumberTimePlayed(), 2);
}

}  // namespace
