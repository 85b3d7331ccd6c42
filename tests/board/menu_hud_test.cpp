#include "board/menu_hud.h"

#include "board/friend_bar.h"

#include <gtest/gtest.h>

namespace {

TEST(FriendBar, FillsItsPagesWithFriendsToInvite) {
    struct Case {
        const char* what;
        int players, others, rows;
        FriendBar::Places places;
    };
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

TEST(MenuHUD, CountsDownInMinutesAndSeconds) {
    EXPECT_EQ(MenuHUD::countdown(125), "2:05");
    EXPECT_EQ(MenuHUD::countdown(59.6), "1:00");
    EXPECT_EQ(MenuHUD::countdown(0), "0:00");
}

}  // namespace
