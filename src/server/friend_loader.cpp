#include "server/friend_loader.h"

FriendLoader& FriendLoader::getInstance() {
    static FriendLoader instance;
    return instance;
}

void FriendLoader::loadFriendsIDs(Done) {}

void FriendLoader::addFriendID(const std::string&, Done) {}

void FriendLoader::removeFriendID(const std::string&, Done) {}

const FriendLoader::Friend* FriendLoader::find(const std::string& id) const {
    const auto found = std::ranges::find(mFriends, id, &Friend::id);
    return found == mFriends.end() ? nullptr : &*found;
}
