/*
 * Drives the counters, price badges, bonus button and friend bar around the board. The cases built
 * on MenuHUDTest call openBoard() first, which starts a game and waits for the menu screen, and
 * then move on by frames, because a badge needs time to land. They change the player's progress
 * directly in SavedGame, so the display has to be brought up to date by a separate call. Friend
 * bar, friend button and countdown need no running game.
 */
#include "board/menu_hud.h"

#include "board/friend_bar.h"
#include "board/progress_bar_manager.h"
#include "dialogs/popup_tools.h"
#include "game/played_game.h"
#include "platform/http.h"
#include "player/saved_game.h"
#include "screens/meta_game_menu_screen.h"
#include "story/mission_manager.h"

namespace {

struct MenuHUDTest : PlayedGame {
    void openBoard() {
        start();
        MissionManager::showAct({1, 0});  // the first one would begin with its story
        screens().metaGameMenuScreen()->populateAct(1, 1);
        // A failed ASSERT leaves this helper and not the test that called it, so the test would go
        // on without a board.
        ASSERT_TRUE(waitFor("metaGameMenuScreen"));
    }
    static MenuHUD& hud() { return *GombleEngine::sMenuHud; }
    std::string words(const char* counter, const char* text) {
        return as<UIObject>(findShown(app.stage(), counter))->findTextObject(text)->getText();
    }
};

TEST_F(MenuHUDTest, WhoeverSpendsIsToldOnceWhenTheBadgeHasLanded) {
    openBoard();
    int landed = 0;
    hud().animateEnergySpend(1, true, {}, [&] { ++landed; });
    frames(5);
    EXPECT_TRUE(findShown(app.stage(), "use_energy"));
    EXPECT_EQ(landed, 0);
    frames(120);
    EXPECT_EQ(landed, 1);
    EXPECT_FALSE(findShown(app.stage(), "use_energy"));

    hud().animateEnergySpend(1, true, {}, [&] { ++landed; });
    // The badge is cut short in flight, yet its callback has to come once all the same, or whoever
    // waits for the landing would wait for ever.
    hud().cleanUp();  // a new login
    frames(120);
    EXPECT_EQ(landed, 2);
    // Without a picture the callback runs before fly() returns: no frame passes between this line
    // and the check.
    make<SpendBadge>(nullptr)->fly(1, true, {}, [&] { ++landed; });
    EXPECT_EQ(landed, 3) << "nothing to fly";
}

TEST_F(MenuHUDTest, APriceFallsOffItsCounterWhereThatIsSeen) {
    openBoard();
    SavedGame::getInstance().setHearts(12);
    EXPECT_TRUE(PopupTools::payHearts(3));
    EXPECT_TRUE(findShown(app.stage(), "use_heart"));
    frames(120);
    hud().removeDisplay();  // as in a level
    // The price is taken even while no counter is shown: 12 - 3 - 3 leaves 6. The 7 asked for
    // below is more than that, so it is refused and nothing is deducted.
    EXPECT_TRUE(PopupTools::payHearts(3));
    EXPECT_FALSE(findShown(app.stage(), "use_heart"));
    EXPECT_FALSE(PopupTools::payHearts(7));
    EXPECT_EQ(SavedGame::getInstance().getHearts(), 6);
}

TEST_F(MenuHUDTest, TheCountersComeBackFromAPopup) {
    openBoard();
    SavedGame::getInstance().setHearts(12);
    hud().update();
    EXPECT_EQ(words("hud_heart", "hud_miniframe_hearts_text"), "12/50");
    const Point place = *centreOf(findShown(app.stage(), "hud_energy"));
    press("hud_energy");
    ASSERT_TRUE(waitFor("popup_add_energy"));
    popups().hidePopup();
    frames(10);
    EXPECT_EQ(*centreOf(findShown(app.stage(), "hud_energy")), place);
    EXPECT_TRUE(findShown(app.stage(), "hud_heart"));
}

TEST_F(MenuHUDTest, TheBonusButtonComesWithTheFirstTenPeppers) {
    openBoard();
    EXPECT_FALSE(ProgressBarManager::getInstance().isBonusButtonActive());
    // Two levels with 5 peppers each make the ten. They are written past the gauge, which
    // therefore has to be updated by hand.
    for (int level : {1, 2}) SavedGame::getInstance().getLevelScore(1, level)->pepperAmount = 5;
    ProgressBarManager::getInstance().updateBonusMeterGauge();
    EXPECT_TRUE(ProgressBarManager::getInstance().isBonusButtonActive());
}

TEST(FriendBar, FillsItsPagesWithFriendsToInvite) {
    struct Case {
        const char* what;
        int players, others, rows;
        FriendBar::Places places;
    };
    // In these cases the invites are the smaller of others and rows: 10 and 5 give 5, 2 and 5 give
    // 2, 4 and 1 give 1.
    for (const Case& c : {Case{"a page more when there are many to invite", 7, 10, 5, {5, 3}},
                          {"all of a few", 7, 2, 5, {2, 2}},
                          {"nobody but the player", 1, 0, 5, {0, 0}},
                          {"room for one row only", 3, 4, 1, {1, 4}}}) {
        SCOPED_TRACE(c.what);
        const FriendBar::Places places = FriendBar::placesFor(c.players, c.others, c.rows);
        EXPECT_EQ(places.invites, c.places.invites);
        EXPECT_EQ(places.addFriends, c.places.addFriends);
    }
}

TEST(FriendButton, AsksAgainForAPictureThatDidntCome) {
    int asked = 0;
    Http::setServer([&](const Http::Request&) {
        ++asked;
        return Files::Result{.error = "no answer"};
    });
    Clock::useManual();
    const auto user = make<User>(User::FACEBOOK, "100888", "Rosa");
    user->pictureUrl = "http://network.invalid/100888";
    const auto button = make<FriendButton>(Xml::parse("<Button TYPE='invite_friend'/>"), user.get());
    for (int page = 1; page <= 2; ++page) {
        button->onDisplay();
        Loop::turn();
        EXPECT_EQ(asked, page);
        // A minute on the manual clock lies between the two displays, so the second request is
        // expected only after that wait.
        Clock::advance(60'000);
    }
    Clock::useReal();
    // The server's function refers to the local counter, so it has to be removed before the test
    // returns.
    Http::setServer(nullptr);
}

TEST(MenuHUD, CountsDownInMinutesAndSeconds) {
    EXPECT_EQ(MenuHUD::countdown(125), "2:05");
    // Rounded to 60 whole seconds before it is split, or it would read 0:60.
    EXPECT_EQ(MenuHUD::countdown(59.6), "1:00");
    EXPECT_EQ(MenuHUD::countdown(0), "0:00");
}

}  // namespace
