#pragma once

#include "ui/ui_button.h"

// A place in the bar of friends: the player, a friend, one to invite, or a free place. mUserID says whom
// it stands for.
class FriendButton final : public UIButton {
public:
    static constexpr const char* TYPE_ACCESS_OWN_PROFILE = "access_own_profile";
    static constexpr const char* TYPE_ACCESS_FRIEND_PROFILE = "access_friend_profile";
    static constexpr const char* TYPE_UNVISITED_FRIEND = "unvisited_friend";
    static constexpr const char* TYPE_INVITE_FRIEND = "invite_friend";
    static constexpr const char* TYPE_STATIC_ADD_FRIEND = "add_friend";

    explicit FriendButton(const Xml& node);

    const std::string& buttonType() const { return _buttonType; }
    bool visited() const { return _visited; }
    void onFirstVisitShare();  // the player has visited the friend for the first time

private:
    std::string _buttonType;
    bool _visited = true;
};
