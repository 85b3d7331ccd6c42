#include "server/friend_loader.h"

#include "engine/file_event_library.h"
#include "server/data_layer.h"
#include "server/login.h"
#include "server/server_comm.h"
#include "server/shared_constants.h"

namespace {

void tell(const char* event) {
    DataLayer::getInstance().mEventDispatcher.dispatchEvent(event);
}

// Says whether all went well; what didn't is told.
bool isDone(const CommandResult& result, const std::string& friendId) {
    if (result.ok) return true;
    Login::getInstance().manageError(result, friendId);
    tell(FileEventLibrary::SERVER_ERROR);
    return false;
}

}  // namespace

FriendLoader& FriendLoader::getInstance() {
    static FriendLoader instance;
    return instance;
}

void FriendLoader::loadFriendsIDs(Done done) {
    ServerComm::getInstance().getFriendsExt(SharedConstants::FRIENDS_DATA_CATEGORY,
                                            [this, done = std::move(done)](const CommandResult& result) {
                                                Login::report(result);
                                                if (const auto* answer = result.as<GetFriendsExtResponse>()) {
                                                    mFriends.clear();
                                                    for (const FriendInfo& info : answer->friends)
                                                        mFriends.push_back(toFriend(info));
                                                    tell(FileEventLibrary::FRIENDS_MODIFIED);
                                                }
                                                if (done) done();
                                            });
}

FriendLoader::Friend FriendLoader::toFriend(const FriendInfo& info) {
    Friend entry = {.id = info.friendId};
    for (const GetVarResponse& variable : info.vars) {
        if (variable.VarName == "numHeartLevel") entry.heartLevel = variable.Value.integer();
        if (variable.VarName == "numPepperLevel") entry.pepperLevel = variable.Value.integer();
        if (variable.VarName == "hasMap")
            entry.hasMap = variable.Value.text() == "true" || variable.Value.flag();
    }
    return entry;
}

void FriendLoader::addFriendID(const std::string& id, Done done) {
    if (find(id)) return;
    ServerComm::getInstance().addFriend(id, [this, id, done = std::move(done)](const CommandResult& result) {
        if (isDone(result, id) && !find(id)) {
            mFriends.push_back({.id = id});
            tell(FileEventLibrary::FRIENDS_MODIFIED);
        }
        if (done) done();
    });
}

const FriendLoader::Friend* FriendLoader::find(const std::string& id) const {
    const auto found = std::ranges::find(mFriends, id, &Friend::id);
    return found == mFriends.end() ? nullptr : &*found;
}
