#include "play/challenge_manager.h"

#include "board/meta_game_board.h"
#include "economy/energy_system.h"
#include "engine/gomble_engine.h"
#include "platform/clock.h"
#include "play/map_manager.h"
#include "player/saved_game.h"
#include "server/challenge_transfer.h"
#include "server/data_layer.h"
#include "server/login.h"
#include "server/telemetry_manager.h"
#include "social/post_manager.h"
#include "social/social_network.h"
#include "story/mission_manager.h"
#include "story/unlock_manager.h"
#include "ui/loading_animation.h"

#include <algorithm>

namespace {

void count(const char* metric, bool isStoryLevel) {
    TelemetryManager::addData(std::string(metric) + (isStoryLevel ? TelemetryMetric::CHALLENGE_SUFFIX_ORVO
                                                                  : TelemetryMetric::CHALLENGE_SUFFIX_UGC));
}

void removeRequest(const Challenge& challenge) {
    if (SocialNetwork::isConnectedToFacebook())
        SocialNetwork::socialClient()->removeRequest(challenge.requestID());
}

}  // namespace

void ChallengeManager::addChallenge(Challenge::Terms terms) {
    _challenges.push_back(make<Challenge>(std::move(terms)));
}

std::vector<Ref<Challenge>> ChallengeManager::getOldestChapterChallenges(int chapter) const {
    std::vector<Ref<Challenge>> found;
    for (const Ref<Challenge>& challenge : _challenges) {
        if (challenge->storyChapterID() == chapter) found.push_back(challenge);
    }
    return found;
}

bool ChallengeManager::isNewChallenge() const {
    UnlockManager* unlocks = engine().EngineUnlockManager();
    if (!unlocks->isSocialElementUnlock(UnlockableSocialElement::CHALLENGE)) return false;
    const double lastVisit = EnergySystem::lastVisit();
    return std::any_of(_challenges.begin(), _challenges.end(), [&](const Ref<Challenge>& challenge) {
        return challenge->timeChallengeIssued() >= lastVisit;
    });
}

void ChallengeManager::acceptChallenge(const Ref<Challenge>& challenge) {
    if (!challenge->mapData && !Login::getInstance().isConnected()) return engine().onFacebookReconnection();
    _accepted = challenge;
    removeRequest(*challenge);
    if (challenge->mapData) return play(challenge);

    const auto onLoaded = [this, challenge](bool isLoaded) {
        if (_accepted != challenge || !isLoaded) return;  // the player may try again
        challenge->mapData = ChallengeTransfer::getInstance().mLoadedMapData;
        play(challenge);
    };
    ChallengeTransfer::getInstance().loadChallengeLevelData(
        BusySign::until(engine().contentSprite(), onLoaded), challenge->mapID(),
        challenge->challengerFacebookID());
}

void ChallengeManager::play(const Ref<Challenge>& challenge) {
    const int chapter = challenge->storyChapterID(), number = challenge->storyLevelID();
    const bool isOfStory = challenge->isStoryLevel();
    const auto level = make<PlayedLevel>(PlayedLevel::Kind::Challenge,
                                         isOfStory ? engine().EngineMissionManager()->settingsOf(
                                                         chapter, MissionManager::actOf(number), number)
                                                   : MissionSettings{.nameId = challenge->mapName()});
    level->challenge = challenge;
    level->document = challenge->mapData;
    engine().EngineMapManager()->play(level);
}

void ChallengeManager::resignChallenge(const Ref<Challenge>& challenge) {
    count(TelemetryMetric::CHALLENGE_DISMISSED, challenge->isStoryLevel());
    removeRequest(*challenge);
    remove(challenge);
}

void ChallengeManager::challengeWon(const Ref<Challenge>& challenge, int newScore) {
    challengeFriend({.friendID = challenge->challengerFacebookID(),
                     .score = newScore,
                     .mapName = challenge->mapName(),
                     .storyChapterID = challenge->storyChapterID(),
                     .storyLevelID = challenge->storyLevelID()},
                    challenge->mapData);
    remove(challenge);
}

void ChallengeManager::remove(const Ref<Challenge>& challenge) {
    const Ref<Challenge> removed = challenge;  // the caller may show it from the list
    // That may have come anew since it was accepted.
    std::erase_if(_challenges, [&](const Ref<Challenge>& other) {
        return other->challengerFacebookID() == removed->challengerFacebookID() &&
               other->mapID() == removed->mapID();
    });
    ChallengeTransfer::getInstance().resignChallenge([](bool) {}, removed->challengerFacebookID(),
                                                     removed->mapID());
    if (MetaGameBoard* board = currentBoard()) board->updateChallenges();
}

void ChallengeManager::sendTelemetryChallengeAccepted(const Challenge& challenge) {
    count(TelemetryMetric::CHALLENGE_ACCEPTED, challenge.isStoryLevel());
}

void ChallengeManager::sendNewChallenge(const NewChallenge& challenge) {
    count(TelemetryMetric::CHALLENGE_INITIATED, challenge.storyChapterID >= 0 && challenge.storyLevelID >= 0);
    PostManager::getInstance().shareNewChallenge(challenge.score, challenge.mapName);
    const PlayedLevel* level = engine().EnginePlayedLevel();
    challengeFriend(challenge, level ? level->document : DataLayer::getInstance().mMapData);
}

void ChallengeManager::challengeFriend(const NewChallenge& challenge, const Xml& level) {
    if (isFriendAlreadyChallenged(challenge.friendID)) return;
    // Short enough for a level's id, and another one for each friend of a request.
    const int mapID = int(Clock::sinceEpoch() % 1'000'000'000) + challenge.mapIDOffset;
    ChallengeTransfer::getInstance().saveChallengeLevel(
        [] {}, challenge.friendID, challenge.score, mapID,
        challenge.mapName.empty() ? "[No Name]" : challenge.mapName, level.toText(), challenge.requestID,
        challenge.storyChapterID, challenge.storyLevelID);
    _challengedFriendIds.push_back(challenge.friendID);
}

bool ChallengeManager::isFriendAlreadyChallenged(const std::string& friendID) const {
    return std::find(_challengedFriendIds.begin(), _challengedFriendIds.end(), friendID) !=
           _challengedFriendIds.end();
}
