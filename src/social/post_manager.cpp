#include "social/post_manager.h"

#include "engine/loc_manager.h"
#include "social/social_network.h"

// What leaves for one event: a text of data/social.xml, and an action on one of the game's
// things; either may be missing.
struct PostManager::Share {
    const char* post;
    const char* object;
    const char* action;
};

namespace {

constexpr const char* PLAYER_NAME = "sharePlayerName";
constexpr const char* LEVEL_NAME = "shareLevelName";
constexpr const char* CHAPTER_NAME = "shareChapterName";
constexpr const char* ACT_NUMBER = "shareActNumber";
constexpr const char* PLAYER_SCORE = "sharePlayerScore";
constexpr const char* PEPPER_NUMBER = "shareNumberPeppers";
constexpr const char* HEART_NUMBER = "shareNumberHearts";
constexpr const char* OBSTACLE_NAME = "shareObstacleName";

std::string chapterName(int chapter) {
    return LocManager::getInstance().getStringByID("Chapter" + std::to_string(chapter) + "Name");
}

}  // namespace

PostManager& PostManager::getInstance() {
    static PostManager instance;
    return instance;
}

void PostManager::shareNewLevel(const std::string& levelName) {
    send({"ShareNewLevel", "map", "create"}, {{LEVEL_NAME, levelName}});
}

void PostManager::shareReceiveRatings(int hearts) {
    send({"ShareReceiveRating", "heart", "received"}, {{HEART_NUMBER, std::to_string(hearts)}});
}

void PostManager::shareActComplete(int chapter, int act, int score, int peppers) {
    send({"ShareActComplete", "act", "complete"}, {{CHAPTER_NAME, chapterName(chapter)},
                                                   {ACT_NUMBER, std::to_string(act)},
                                                   {PLAYER_SCORE, std::to_string(score)},
                                                   {PEPPER_NUMBER, std::to_string(peppers)}});
}

void PostManager::shareMomUnlocked() {
    send({"ShareMomUnlocked", "mom", "unlocked"});
}

void PostManager::shareGpopUnlocked() {
    send({"ShareGpopUnlocked", "gpop", "unlocked"});
}

void PostManager::shareSisUnlocked() {
    send({"ShareSisUnlocked", "sis", "unlocked"});
}

void PostManager::shareBrosUnlocked() {
    send({"ShareBrosUnlocked", "bros", "unlocked"});
}

void PostManager::shareBuildUnlocked() {
    send({"ShareBuildUnlocked", "build", "unlocked"});
}

void PostManager::shareTopWeeklyFeaturedUnlocked() {
    send({"ShareTWFUnlocked", "twfeatured", "unlocked"});
}

void PostManager::shareChallengeUnlocked() {
    send({"ShareChallengeUnlocked", "challenges", "unlocked"});
}

void PostManager::shareBuildItemsUnlocked(int chapter) {
    send({"ShareBuildItemsUnlocked"}, {{CHAPTER_NAME, chapterName(chapter)}});
}

void PostManager::shareRateLevelRandom() {
    send({"ShareRateLevelRandom", "nonfriendmap", "rated"});
}

// No text: it would stand on the player's wall once for each friend.
void PostManager::shareNewChallenge(int, const std::string&) {
    send({nullptr, "friendchallenge", "challenge"});
}

void PostManager::shareFirstVisit(const std::string& friendId) {
    send({"ShareFirstVisit", "friendvisit", "visit"}, {}, friendId);
}

void PostManager::shareRateLevelFriend(const std::string& ownerId, const std::string& levelName) {
    send({"ShareRateLevelFriend", "friendmap", "rated"}, {{LEVEL_NAME, levelName}}, ownerId);
}

void PostManager::shareCreateLevelFriend(const std::string& friendId) {
    send({"ShareCreateLevelFriend"}, {}, friendId);
}

void PostManager::shareChallengeBrag(const std::string& friendId, int score, const std::string& levelName) {
    send({"ShareChallengeBrag", "challenge", "win"},
         {{LEVEL_NAME, levelName}, {PLAYER_SCORE, std::to_string(score)}}, friendId);
}

void PostManager::shareLeaderboardBrag(int rank, const std::string& friendId, const std::string& chapter,
                                       const std::string& act, const std::string& score) {
    send({rank == 0 ? "ShareLeaderboardKing" : "ShareLeaderboardClimb"},
         {{CHAPTER_NAME, chapter + " " + act}, {PLAYER_SCORE, score}}, friendId);
}

void PostManager::requestInvite(SocialCallback callback, const Ids& ids) {
    request("RequestAmigoInvite", std::move(callback), ids, {});
}

void PostManager::requestGift(SocialCallback callback, const Ids& ids) {
    const User* player = SocialNetwork::currentPlayer();
    if (player) request("RequestGift", std::move(callback), ids, {{PLAYER_NAME, player->firstName()}});
}

void PostManager::requestStaff(SocialCallback callback, const Ids& ids, const std::string& blockerNameId) {
    const User* player = SocialNetwork::currentPlayer();
    if (!player) return;
    request("RequestStaff", std::move(callback), ids,
            {{PLAYER_NAME, player->firstName()},
             {OBSTACLE_NAME, LocManager::getInstance().getStringByID(blockerNameId)}});
}

void PostManager::requestNewChallenge(SocialCallback callback, const Ids& ids) {
    const User* player = SocialNetwork::currentPlayer();
    if (player)
        request("RequestNewChallenger", std::move(callback), ids, {{PLAYER_NAME, player->firstName()}});
}

void PostManager::send(const Share& share, SocialClient::Tags tags, const std::string& target) {
    const User* player = SocialNetwork::currentPlayer();
    if (!player) return;
    tags[PLAYER_NAME] = player->firstName();
    SocialClient* client = SocialNetwork::socialClient();
    if (share.post) client->share(share.post, tags, target);
    if (share.object) client->postOpenGraph(share.object, share.action);
}

void PostManager::request(const char* id, SocialCallback callback, Ids ids, SocialClient::Tags tags) {
    SocialClient* client = SocialNetwork::socialClient();
    if (!client) return;
    if (ids.size() > SocialNetwork::MAX_INVITES) ids.resize(SocialNetwork::MAX_INVITES);
    client->addRequest(std::move(callback), id, ids, tags);
}
