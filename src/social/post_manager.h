#pragma once

#include "social/social_client.h"

// Turns what happens in the game into posts and requests. Nothing leaves, and nobody is
// called, while the player isn't known to the social network.
class PostManager final {
public:
    using Ids = std::vector<std::string>;

    static PostManager& getInstance();

    // On the player's own wall.
    void shareNewLevel(const std::string& levelName);
    void shareReceiveRatings(int hearts);
    void shareActComplete(int chapter, int act, int score, int peppers);
    void shareMomUnlocked();
    void shareGpopUnlocked();
    void shareSisUnlocked();
    void shareBrosUnlocked();
    void shareBuildUnlocked();
    void shareTopWeeklyFeaturedUnlocked();
    void shareChallengeUnlocked();
    void shareBuildItemsUnlocked(int chapter);
    void shareRateLevelRandom();
    void shareNewChallenge(int score, const std::string& levelName);

    // On a friend's.
    void shareFirstVisit(const std::string& friendId);
    void shareRateLevelFriend(const std::string& ownerId, const std::string& levelName);
    void shareCreateLevelFriend(const std::string& friendId);
    void shareChallengeBrag(const std::string& friendId, int score, const std::string& levelName);
    void shareLeaderboardBrag(int rank, const std::string& friendId, const std::string& chapterName,
                              const std::string& act, const std::string& score);

    // To at most the first 50 friends.
    void requestInvite(SocialCallback callback, const Ids& ids);
    void requestGift(SocialCallback callback, const Ids& ids);
    void requestStaff(SocialCallback callback, const Ids& ids, const std::string& blockerNameId);
    void requestNewChallenge(SocialCallback callback, const Ids& ids);

private:
    struct Share;
    void send(const Share& share, SocialClient::Tags tags = {}, const std::string& target = "me");
    void request(const char* id, SocialCallback callback, Ids ids, SocialClient::Tags tags);
};
