#pragma once

#include "platform/object.h"
#include "platform/xml.h"
#include "story/level.h"

#include <string>
#include <vector>

// What peppers and hearts add up to, by the thresholds of data/levelData.xml: the
// player's pepper level and heart level, and the bonus levels of an act.
class LevelManager final : public Object {
public:
    void initializeLevelManager(const Xml& document);

    // From the player's totals, at the start. The levels stay until the next one; only
    // the gauges follow what is gained meanwhile.
    void loadLevels();
    void populatePeppersPerActLevel();

    int getPepperLevel() const { return _peppers.level; }
    int getMinPeppers() const { return _peppers.min; }     // where the level begins
    int getDeltaPeppers() const { return _peppers.next; }  // where the next one begins
    int getHeartLevel() const { return _hearts.level; }
    int getMinHearts() const { return _hearts.min; }
    int getDeltaHearts() const { return _hearts.next; }

    // Another act, with what has been caught there.
    void reloadPeppersPerAct(int peppers);
    // True when that earns a bonus level of the act: currentBonusLevel, the highest of them.
    bool checkPeppersPerActLevel(int peppers);
    const Level& currentBonusLevel() const { return _currentBonusLevel; }
    int getDeltaPeppersPerAct() const { return _deltaPeppersPerAct; }  // missing for the next one
    int maxPeppersPerAct() const { return _maxPeppersPerAct; }
    const Level* getPeppersPerActLevel(const std::string& name) const;  // "bonusLevel1"

private:
    struct Step {
        int number, amount;
    };
    struct Reached {
        int level = 1, min = 0, next = 0;
    };
    static std::vector<Step> steps(const Xml& document, const char* element, const char* amount);
    static Reached reached(const std::vector<Step>& steps, int total);

    std::vector<Step> _pepperSteps, _heartSteps;
    Reached _peppers, _hearts;

    std::vector<Level> _bonusLevels;
    std::vector<Level> _bonusLevelsToEarn;  // in the act that is played
    int _bonusLevel = 0;                    // the number that the act has reached
    Level _currentBonusLevel;
    int _deltaPeppersPerAct = 0;
    int _maxPeppersPerAct = 0;
};
