#include "economy/leaderboard.h"

#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "server/friend_loader.h"
#include "server/friend_scores_loader.h"
#include "server/journal.h"
#include "social/social_network.h"
#include "story/mission_manager.h"

#include <algorithm>
#include <map>

namespace {

// Where the player stood in each act when he last looked, in this run.
struct Standing {
    int rank = 0, score = 0;
};
std::map<std::pair<int, int>, Standing>& lastStandings() {
    static std::map<std::pair<int, int>, Standing> standings;
    return standings;
}

int savedScore(int chapter, int act) {
    return SavedGame::getInstance().getActScore(chapter, act);
}

}  // namespace

Leaderboard::Leaderboard(Callback scoresLoaded) : _scoresLoaded(std::move(scoresLoaded)) {
    OrvoEventListener::addEventListener(&FriendScoresLoader::getInstance(),
                                        FriendScoresLoader::EVENT_SCORE_CHANGE,
                                        on<&Leaderboard::onScoresLoaded>(this));
}

void Leaderboard::init() {
    for (const Ref<User>& player : SocialNetwork::playingFriendUsers())
        FriendLoader::getInstance().addFriendID(player->id, [] {});
    Event loaded(FriendScoresLoader::EVENT_SCORE_CHANGE);
    if (FriendScoresLoader::getInstance().hasScores()) onScoresLoaded(loaded);
}

void Leaderboard::update() {
    FriendScoresLoader::getInstance().load();
}

void Leaderboard::onScoresLoaded(Event&) {
    buildList();
    _scoresLoaded();
}

void Leaderboard::buildList() {
    const std::string playerId = Journal::currentPlayer();
    _scores.clear();
    _player = nullptr;
    for (const auto& [id, score] : FriendScoresLoader::getInstance().getFriendScore(_chapter, _act)) {
        _scores.push_back(make<PlayerScore>(id, score));
        if (id == playerId) _player = _scores.back();
    }
    if (!_player) {
        _player = make<PlayerScore>(playerId, savedScore(_chapter, _act));
        _scores.push_back(_player);
    }
    std::stable_sort(
        _scores.begin(), _scores.end(),
        [](const Ref<PlayerScore>& a, const Ref<PlayerScore>& b) { return a->score() > b->score(); });
}

void Leaderboard::forgetRanks() {
    lastStandings().clear();
}

int Leaderboard::currentPlayerIndex() const {
    const auto found = std::find(_scores.begin(), _scores.end(), _player);
    return found == _scores.end() ? -1 : int(found - _scores.begin());
}

void Leaderboard::changeScores(int chapter, int act) {
    _chapter = chapter;
    _act = act;
    if (chapter > MissionManager::MAX_CHAPTERS || act < 1) return;
    buildList();

    // While the progress loads, he has reached nothing.
    if (!engine().isInitialLoadingCompleted()) return;
    const Standing now{currentPlayerIndex(), _player->score()};
    const auto [last, isFirstLook] = lastStandings().try_emplace({chapter, act}, now);
    const Standing before = std::exchange(last->second, now);
    const int rank = now.rank;
    const bool hasClimbed = !isFirstLook && rank < before.rank && now.score > before.score;
    if (!hasClimbed || rank + 1 == int(_scores.size())) return;
    if (PopupManager* popups = engine().EnginePopupManager()) {
        popups->showPopup(PopupManager::POPUP_LEADERBOARD_CLIMB,
                          {rank, _player.get(), chapter, act, _scores[size_t(rank) + 1]->id()});
    }
}

const PlayerScore* Leaderboard::getBestScore(int chapter, int act) {
    changeScores(chapter, act);
    return _scores.empty() ? nullptr : _scores.front().get();
}

bool Leaderboard::checkPlayerForNewScore() const {
    return _player && savedScore(_chapter, _act) != _player->score();
}
