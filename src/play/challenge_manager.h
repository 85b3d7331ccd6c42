#pragma once

#include "economy/challenge.h"

#include <string>
#include <vector>

// Friends challenge each other on levels: what the player has received, and whom he has challenged.
class ChallengeManager final : public Object {
public:
    void addChallenge(Challenge::Terms terms);
    void clearChallenges() { _challenges.clear(); }
    const std::vector<Ref<Challenge>>& getAllChallenges() const { return _challenges; }
    std::vector<Ref<Challenge>> getOldestChapterChallenges(int chapter) const;
    bool isNewChallenge() const;  // since the player was last here

    void acceptChallenge(const Ref<Challenge>& challenge);
    void resignChallenge(const Ref<Challenge>& challenge);
    void challengeWon(const Ref<Challenge>& challenge, int newScore);  // and sends it back
    static void sendTelemetryChallengeAccepted(const Challenge& challenge);

    // On the level that was just played. Each friend once until the next level.
    struct NewChallenge {
        std::string friendID;
        int score = 0;  // to beat
        std::string mapName;
        std::string requestID = "0";
        int storyChapterID = -1, storyLevelID = -1;  // of a level of the story
        int mapIDOffset = 0;                         // another one for each friend of a request
    };
    void sendNewChallenge(const NewChallenge& challenge);
    bool isFriendAlreadyChallenged(const std::string& friendID) const;
    void clearChallengedFriendIds() { _challengedFriendIds.clear(); }

private:
    void play(const Ref<Challenge>& challenge);
    void challengeFriend(const NewChallenge& challenge, const Xml& level);
    void remove(const Ref<Challenge>& challenge);

    std::vector<Ref<Challenge>> _challenges;
    Ref<Challenge> _accepted;  // its level is on its way
    std::vector<std::string> _challengedFriendIds;
};
