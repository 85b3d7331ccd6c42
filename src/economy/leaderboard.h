#pragma once

#include "platform/event.h"

#include <functional>
#include <string>
#include <vector>

// What a player has reached in an act.
class PlayerScore final : public Object {
public:
    PlayerScore(std::string id, int score) : _id(std::move(id)), _score(score) {}

    const std::string& id() const { return _id; }
    int score() const { return _score; }

private:
    std::string _id;
    int _score;
};

// The player among those friends who play an act. Who has climbed past one of them by a better score is told.
class Leaderboard final : public Object {
public:
    using Callback = std::function<void()>;
    explicit Leaderboard(Callback scoresLoaded);

    void init();    // with what is loaded already
    void update();  // asks the game server again

    void changeScores(int chapter, int act);
    const PlayerScore* getBestScore(int chapter, int act);
    bool checkPlayerForNewScore() const;  // the player has another score than the list says

    static void forgetRanks();  // another player has climbed past nobody yet

    int chapter() const { return _chapter; }
    int act() const { return _act; }
    bool hasScore() const { return !_scores.empty(); }
    const std::vector<Ref<PlayerScore>>& scores() const { return _scores; }  // the best first
    int currentPlayerIndex() const;                                          // -1 before there is a list

private:
    void buildList();
    void onScoresLoaded(Event& event);

    Callback _scoresLoaded;
    int _chapter = 1, _act = 1;
    std::vector<Ref<PlayerScore>> _scores;
    Ref<PlayerScore> _player;
};
