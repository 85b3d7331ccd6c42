#include "server/friend_scores_loader.h"

#include "server/login.h"
#include "server/server_comm.h"
#include "server/shared_constants.h"

#include <cstdio>

FriendScoresLoader& FriendScoresLoader::getInstance() {
    static const Ref<FriendScoresLoader> instance = Ref<FriendScoresLoader>::adopt(new FriendScoresLoader);
    return *instance;
}

void FriendScoresLoader::load() {
    if (_question || !Login::getInstance().isConnected()) return;
    _question = make<Object>();
    ServerComm::getInstance().getFriendsExt(
        SharedConstants::SCORE_CATEGORY, whileAlive(_question.get(), [this](const CommandResult& result) {
            _question = nullptr;
            Login::report(result);
            const auto* answer = result.as<GetFriendsExtResponse>();
            if (!answer) return;
            _scores.clear();
            for (const FriendInfo& info : answer->friends) {
                for (const GetVarResponse& variable : info.vars) {
                    int chapter = 0, act = 0;
                    if (std::sscanf(variable.VarName.c_str(), "actScore%d_%d", &chapter, &act) != 2) continue;
                    _scores[{chapter, act}][info.friendId] = variable.Value.integer();
                }
            }
            dispatchEvent(EVENT_SCORE_CHANGE);
        }));
}

void FriendScoresLoader::loadAnew() {
    _question = nullptr;
    _scores.clear();
    load();
}

FriendScoresLoader::Scores FriendScoresLoader::getFriendScore(int chapter, int act) const {
    const auto found = _scores.find({chapter, act});
    return found == _scores.end() ? Scores() : found->second;
}
