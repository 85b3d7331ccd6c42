#pragma once

#include <functional>
#include <string>
#include <vector>

struct FriendInfo;

// The player's friends as the game server knows them: a list of its own, beside that
// of the social network. DataLayer's dispatcher tells "friends_modified" when it changes,
// and "server_error" when a friend can't be added or removed.
class FriendLoader final {
public:
    using Done = std::function<void()>;

    struct Friend {
        std::string id;
        int heartLevel = 0;
        int pepperLevel = 0;
        bool hasMap = false;  // has built a level
    };

    static FriendLoader& getInstance();

    void loadFriendsIDs(Done done);
    // Nothing happens, and nobody is called, when the friend is there already.
    void addFriendID(const std::string& id, Done done);

    const Friend* find(const std::string& id) const;

    std::vector<Friend> mFriends;

private:
    static Friend toFriend(const FriendInfo& info);
};
