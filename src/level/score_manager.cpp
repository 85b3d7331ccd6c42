#include "level/score_manager.h"

#include "engine/gomble_engine.h"
#include "level/world.h"
#include "platform/numbers.h"
#include "play/game_time.h"
#include "story/mission_manager.h"

void ScoreManager::loadScoreData(const Xml& document) {
    NUMBER_TRIES_PER_ENERGY = document.integer("number_tries_per_energy");
    _data = {
        .pointsPerPepper = document.integer("points_per_pepper"),
        .perfectBounce = document.integer("perfect_bounce"),
        .perfectLanding = document.integer("perfect_landing"),
        .minimumBounce = document.integer("minimum_bounce"),
        .perfectRun = document.integer("perfect_run"),
        .neverGiveUp = document.integer("never_give_up"),
        .defaultBonusTime = document.integer("default_bonus_time"),
        .defaultMaxBonusValue = document.integer("default_max_bonus_value"),
        .maxNumPerfectBounce = document.integer("max_num_perfect_bounce"),
        .maxNumPeppers = document.integer("max_num_peppers"),
        .minNumTriesNeverGiveUp = document.integer("min_num_tries_never_give_up"),
        .perfectBounceThreshhold = document.number("perfect_bounce_threshhold"),
    };
    for (const Xml& tries : document.children("tries")) {
        for (const Xml& score : tries.children("score"))
            _data.tries.push_back(Numbers::toInteger(score.text()));
    }
}

void ScoreManager::clearScore() {
    _try = {};
    _perfectLanding = false;
    _score = {};
    setNumTriesLeft(NUMBER_TRIES_PER_ENERGY);
}

void ScoreManager::onDeath() {
    _try = {};
}

void ScoreManager::onPerfectBounce() {
    ++_try.perfectBounces;
    _try.perfectBounceMaxed = _try.perfectBounces >= _data.maxNumPerfectBounce;
}

void ScoreManager::setNumTriesLeft(int tries) {
    _numTriesLeft = tries;
    if (World* world = engine().EngineWorld()) world->onNumberTriesChanged();
}

int ScoreManager::computeScore() {
    _score = {};
    _score.pepper = _try.peppers * _data.pointsPerPepper;
    _score.skill = _try.perfectBounces * _data.perfectBounce + (_perfectLanding ? _data.perfectLanding : 0);
    _score.performance = performance();
    _score.time = timeBonus();
    return _score.total();
}

int ScoreManager::performance() {
    int sum = 0;
    if (MissionManager::isStoryLevelPlayed()) {
        _score.flagMinimumBounce = true;
        const auto& settings = engine().EngineMissionManager()->missionSettings();
        if (_try.bounces <= settings.minNumBounces) _score.minimumBounce = _data.minimumBounce;
        sum += _score.minimumBounce;
    }

    const int launches = numTriesTaken();
    if (_try.peppers == _data.maxNumPeppers && launches <= 1) {
        _score.flagPerfectRun = true;
        return sum + _data.perfectRun;
    }
    if (launches < _data.minNumTriesNeverGiveUp) {
        _score.flagNumberTry = true;
        const bool paid = launches >= 1 && launches <= int(_data.tries.size());
        _score.numberTry = paid ? _data.tries[size_t(launches - 1)] : 0;
        return sum + _score.numberTry;
    }
    _score.flagNeverGiveUp = true;
    return sum + _data.neverGiveUp;
}

int ScoreManager::timeBonus() const {
    int end = _data.defaultBonusTime, most = _data.defaultMaxBonusValue;
    if (MissionManager::isStoryLevelPlayed()) {
        const auto& settings = engine().EngineMissionManager()->missionSettings();
        end = settings.bonusEndTime;
        most = settings.maxBonusValue;
    }
    const int taken = int(engine().EngineWorld()->gameTime()->getTotalTime() / 1000);
    return end == 0 || taken > end ? 0 : int((end - taken) * (double(most) / end));
}
