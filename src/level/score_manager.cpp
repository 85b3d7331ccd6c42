#include "level/score_manager.h"

#include "animation/particle_fx.h"
#include "engine/gomble_engine.h"
#include "level/level_session.h"
#include "level/world.h"
#include "platform/numbers.h"
#include "story/mission_settings.h"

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
    for (const auto& [type, points] : {std::pair{"pepper_score", _data.pointsPerPepper},
                                       {"perfectbounce_score", _data.perfectBounce},
                                       {"perfectlanding_score", _data.perfectLanding}}) {
        ParticleFX::sScoreTexts[type] = "+" + std::to_string(points);
    }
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
    if (World* world = engine().EngineWorld()) world->session().onTriesChanged();
}

int ScoreManager::computeScore(int milliseconds, const MissionSettings* settings) {
    _score = {};
    _score.pepper = _try.peppers * _data.pointsPerPepper;
    _score.skill = _try.perfectBounces * _data.perfectBounce + (_perfectLanding ? _data.perfectLanding : 0);
    _score.performance = performance(settings);
    _score.time = timeBonus(milliseconds, settings);
    return _score.total();
}

int ScoreManager::performance(const MissionSettings* settings) {
    int sum = 0;
    if (settings) {
        _score.flagMinimumBounce = true;
        if (_try.bounces <= settings->minNumBounces) _score.minimumBounce = _data.minimumBounce;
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

int ScoreManager::timeBonus(int milliseconds, const MissionSettings* settings) const {
    int end = _data.defaultBonusTime, most = _data.defaultMaxBonusValue;
    if (settings) {
        end = settings->bonusEndTime;
        most = settings->maxBonusValue;
    }
    const int taken = milliseconds / 1000;
    return end == 0 || taken > end ? 0 : int((end - taken) * (double(most) / end));
}
