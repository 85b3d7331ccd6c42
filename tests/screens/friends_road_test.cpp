#include "engine/settings.h"
#include "game/played_game.h"
#include "player/saved_game.h"
#include "screens/challenge_list.h"
#include "server/comm_state.h"
#include "server/login.h"
#include "social/social_network.h"
#include "stand_in/stand_in.h"

namespace {

// For Ben, who has come some way and has friends.
struct FriendsRoadTest : PlayedGame {
    FriendsRoadTest() {
        CommState::getInstance().reset();  // its clock belongs to this game
        network.install();
        for (const char* name : ADDRESSES) Settings::set(name, "http://network.invalid");
        Settings::set("socialPlayer", "ben");
    }
    ~FriendsRoadTest() override {
        Login::getInstance().manualDisconnect();
        if (SocialNetwork::socialClient()) SocialNetwork::socialClient()->resetClient();
        for (const char* name : ADDRESSES) Settings::set(name, "");
        Settings::set("socialPlayer", "");
        end();
        StandIn::Network::uninstall();
    }
    void startWithFriends() {
        preloader = make<GomblePreloader>();
        ASSERT_TRUE(waitFor("popup_pre_facebook")) << Log::lastError();
        press("ui_pre_facebook_button_green");
        ASSERT_TRUE(waitFor("popup_gifting")) << Log::lastError();
        press("ui_popup_close");
        ASSERT_TRUE(waitFor("chapterMenuScreen"));
    }

    static constexpr const char* ADDRESSES[] = {"socialNetwork", "socialNetworkProbe", "generalProbe"};
    StandIn::Network network{StandIn::newTown({{"Kitchen", "<World/>"}}, 1'700'000'000'000)};
};

TEST_F(FriendsRoadTest, AChallengeShowsWhoPlaysAgainstWhom) {
    startWithFriends();
    screens().switchWindow(MenuScreenManager::SCREEN_CHALLENGE);
    ASSERT_TRUE(waitFor("acceptButton"));
    frames(60);
    const auto* node = as<ChallengeNode>(findShown(app.stage(), "mainBody")->parent());
    ASSERT_TRUE(node);
    EXPECT_EQ(node->numChildren(), 3);  // two portraits behind the holes of the body
    press("resignButton");
    EXPECT_FALSE(findShown(app.stage(), "mainBody"));
}

TEST_F(FriendsRoadTest, AFriendsPageListsWhatHeHasBuilt) {
    startWithFriends();
    press("ui_main_menu_mylevels_button");
    ASSERT_TRUE(waitFor("profile_button_level"));
    EXPECT_FALSE(findShown(app.stage(), "send_gift"));
    press("leader_board_friend");
    ASSERT_TRUE(waitFor("send_gift"));
    EXPECT_TRUE(waitFor("profile_button_level"));
    pressBack();
    EXPECT_TRUE(waitFor("chapterMenuScreen"));
}

TEST_F(FriendsRoadTest, ANewAuthorsFirstLevelIsWonSavedAndOpenedAgain) {
    startWithFriends();
    SavedGame::getInstance().setBuilderTutorialPlayed(false);
    press("ui_main_menu_build_button");
    ASSERT_TRUE(waitFor("builder_slot_1"));
    press("builder_slot_1");
    SelfPlayer author(playScript("", true), folder.path, playedLevel());
    ASSERT_TRUE(WholeGame::waitFor([&] {
        author.update();
        return author.isOver();
    }));
    EXPECT_TRUE(author.hasSucceeded()) << Log::lastError();
}

}  // namespace
