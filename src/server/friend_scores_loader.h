#pragma once

#include "platform/event.h"

#include <map>

// What the player's friends have scored in each act: the friends' leaderboard.
class FriendScoresLoader final : public EventDispatcher {
public:
    static constexpr const char* EVENT_SCORE_CHANGE = "score_change";

    using Scores = std::map<std::string, int>;  // by the friend's id

    static FriendScoresLoader& getInstance();

    void load();
    // For who has just signed in: other friends, or none.
    void loadAnew();
    bool hasScores() const { return !_scores.empty(); }
    Scores getFriendScore(int chapter, int act) const;

private:
    FriendScoresLoader() { load(); }

    std::map<std::pair<int, int>, Scores> _scores;  // by chapter and act
    Ref<Object> _question;                          // under way; its answer is that player's who has asked
};
