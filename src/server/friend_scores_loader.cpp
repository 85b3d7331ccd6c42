#include "server/friend_scores_loader.h"

FriendScoresLoader& FriendScoresLoader::getInstance() {
    static const Ref<FriendScoresLoader> instance = Ref<FriendScoresLoader>::adopt(new FriendScoresLoader);
    return *instance;
}

void FriendScoresLoader::load() {}

FriendScoresLoader::Scores FriendScoresLoader::getFriendScore(int chapter, int act) const {
    const auto found = _scores.find({chapter, act});
    return found == _scores.end() ? Scores() : found->second;
}
