#pragma once

#include "platform/object.h"
#include "platform/xml.h"

#include <vector>

struct MissionSettings;

// Counts what happens in a level and turns it into a score once the level is won.
// Its numbers come from data/scoreData.xml.
class ScoreManager final : public Object {
public:
    // Launches that one energy buys.
    inline static int NUMBER_TRIES_PER_ENERGY = 0;

    void loadScoreData(const Xml& document);

    void clearScore();  // for a new level
    void onDeath();     // for a new try
    // What the level pays: its settings, if it is one of the story.
    int computeScore(int milliseconds, const MissionSettings* settings = nullptr);

    void onGombleStartContact() { ++_try.bounces; }
    void onPerfectBounce();
    void onPerfectLanding() { _perfectLanding = true; }

    // Below 0 outside the story, where nobody stops at the last one.
    int numTriesLeft() const { return _numTriesLeft; }
    void setNumTriesLeft(int tries);
    int numTriesTaken() const { return NUMBER_TRIES_PER_ENERGY - _numTriesLeft; }

    int numPeppersCaught() const { return _try.peppers; }
    void setNumPeppersCaught(int peppers) { _try.peppers = peppers; }
    int numBounces() const { return _try.bounces; }  // off bands
    bool perfectBounceMaxed() const { return _try.perfectBounceMaxed; }

    // The last score and its parts, and what the performance was paid for.
    struct Score {
        int pepper = 0, performance = 0, skill = 0, time = 0;
        int minimumBounce = 0;  // a part of the performance
        int numberTry = 0;      // the same
        bool flagMinimumBounce = false, flagPerfectRun = false, flagNumberTry = false,
             flagNeverGiveUp = false;
        int total() const { return pepper + performance + skill + time; }
    };
    const Score& score() const { return _score; }
    int totalScore() const { return _score.total(); }

    int pointsPerPepper() const { return _data.pointsPerPepper; }
    int perfectRunScore() const { return _data.perfectRun; }
    int neverGiveUpScore() const { return _data.neverGiveUp; }
    int maxNumPerfectBounce() const { return _data.maxNumPerfectBounce; }
    // How far from the middle a bounce or a landing is still perfect: a share of the
    // band's or the platform's width.
    double perfectBounceThreshhold() const { return _data.perfectBounceThreshhold; }

private:
    int performance(const MissionSettings* settings);
    int timeBonus(int milliseconds, const MissionSettings* settings) const;

    struct Data {
        int pointsPerPepper = 0, perfectBounce = 0, perfectLanding = 0;
        int minimumBounce = 0, perfectRun = 0, neverGiveUp = 0;
        int defaultBonusTime = 0, defaultMaxBonusValue = 0;
        int maxNumPerfectBounce = 0, maxNumPeppers = 0, minNumTriesNeverGiveUp = 0;
        double perfectBounceThreshhold = 0;
        std::vector<int> tries;  // for a win on the first launch, on the second, ...
    } _data;

    struct Try {
        int peppers = 0, bounces = 0, perfectBounces = 0;
        bool perfectBounceMaxed = false;
    } _try;

    int _numTriesLeft = 0;
    bool _perfectLanding = false;
    Score _score;
};
