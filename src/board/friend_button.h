#pragma once

#include "social/user.h"
#include "ui/ui_button.h"

// A place in the bar of friends: the player, a friend, one to invite, or a free place. mUserID says whom it
// stands for.
class FriendButton final : public UIButton {
public:
    // What descriptions call the kinds.
    static constexpr const char* TYPE_ACCESS_OWN_PROFILE = "access_own_profile";
    static constexpr const char* TYPE_ACCESS_FRIEND_PROFILE = "access_friend_profile";
    static constexpr const char* TYPE_UNVISITED_FRIEND = "unvisited_friend";
    static constexpr const char* TYPE_INVITE_FRIEND = "invite_friend";
    static constexpr const char* TYPE_STATIC_ADD_FRIEND = "add_friend";

    explicit FriendButton(const Xml& node, User* user = nullptr);

    User* user() const { return _user.get(); }
    const std::string& buttonType() const { return _buttonType; }
    bool isOwn() const { return _buttonType == TYPE_ACCESS_OWN_PROFILE; }
    bool visited() const { return _visited; }
    void onFirstVisitShare();  // the player has visited the friend for the first time

    int score() const { return _score; }
    void setScore(int score);  // below 0 there is none
    int heart() const { return _heart; }
    void setHeart(int level);  // the same
    void setRank(int rank);    // from 1

    void onDisplay();             // its page has come: asks for the picture
    void setNotificationHeart();  // marks a friend who is worth a visit

private:
    UIObjectSubType_Image* part(const char* type) const;
    void show(std::initializer_list<const char*> parts, bool visible);
    void write(const char* text, const std::string& words);
    bool hasScore() const;

    Ref<User> _user;
    std::string _buttonType;
    bool _visited = true;
    int _score = 0, _heart = 0;
    bool _hasPicture = false;
    Ref<UIObjectSubType_Image> _picture = make<UIObjectSubType_Image>();
};
