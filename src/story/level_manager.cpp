/*
 * Compares pepper and heart totals with thresholds read from a document and keeps the levels they
 * reach. initializeLevelManager fills the tables, so it has to run first. Bonus levels have a
 * working copy from which earned entries are removed, so that a later check reports new ones
 * alone; reloading for an act restores that copy. Checks also register the numbers that localized
 * texts can show.
 */
#include "story/level_manager.h"

#include "engine/loc_manager.h"
#include "player/saved_game.h"
#include "story/mission_manager.h"

#include <algorithm>

std::vector<LevelManager::Step> LevelManager::steps(const Xml& document, const char* element,
                                                    const char* amount) {
    std::vector<Step> steps;
    for (const Xml& step : document.children(element))
        steps.push_back({step.integer("number"), step.integer(amount)});
    return steps;
}

void LevelManager::initializeLevelManager(const Xml& document) {
    _pepperSteps = steps(document, "Level", "peppers");
    _heartSteps = steps(document, "Heart", "hearts");
    _bonusLevels.clear();
    _maxPeppersPerAct = 0;
    for (const Xml& level : document.children("PeppersPerAct")) {
        _bonusLevels.push_back({.requiredAmount = level.integer("peppersForAct"),
                                .levelNumber = level.integer("number"),
                                .percentage = level.integer("percentageToShow"),
                                .levelName = level.text("name")});
        _maxPeppersPerAct = std::max(_maxPeppersPerAct, _bonusLevels.back().requiredAmount);
    }
    _bonusLevelsToEarn = _bonusLevels;
}

// Relies on steps in ascending order. With {1, 0}, {2, 50}, {3, 120} and a total of 60, step 2
// gives level 2 and min 50, and step 3 sets next to 120. On the last step next stays equal to min,
// so their difference is 0 there.
LevelManager::Reached LevelManager::reached(const std::vector<Step>& steps, int total) {
    Reached reached;
    for (const Step& step : steps) {
        if (step.number == reached.level + 1) reached.next = step.amount;
        if (total < step.amount) continue;
        reached.level = step.number;
        reached.min = step.amount;
    }
    return reached;
}

void LevelManager::loadLevels() {
    _peppers = reached(_pepperSteps, SavedGame::getInstance().getPeppers());
    _hearts = reached(_heartSteps, SavedGame::getInstance().getHearts());
    _bonusLevelsToEarn = _bonusLevels;
    _bonusLevel = 0;
}

void LevelManager::populatePeppersPerActLevel() {
    const auto [chapter, act] = MissionManager::shownAct();
    const int peppers = SavedGame::getInstance().getPeppersPerAct(chapter, act);
    for (const Level& level : _bonusLevelsToEarn) {
        // There is no break, so the last match in document order wins. The entry stays in the
        // list, but checkPeppersPerActLevel passes over numbers up to _bonusLevel.
        if (peppers >= level.requiredAmount) _bonusLevel = level.levelNumber;
    }
}

void LevelManager::reloadPeppersPerAct(int peppers) {
    _bonusLevelsToEarn = _bonusLevels;
    _bonusLevel = 0;
    // The result is dropped: what the act already had leaves the list without counting as newly
    // earned.
    checkPeppersPerActLevel(peppers);
}

bool LevelManager::checkPeppersPerActLevel(int peppers) {
    bool earned = false;
    for (auto level = _bonusLevelsToEarn.begin(); level != _bonusLevelsToEarn.end();) {
        if (level->requiredAmount > peppers || level->levelNumber <= _bonusLevel) {
            ++level;
            continue;
        }
        _currentBonusLevel = *level;
        _bonusLevel = level->levelNumber;
        // erase returns the entry after the removed one, so the loop must not advance again.
        level = _bonusLevelsToEarn.erase(level);
        earned = true;
    }
    if (earned) LocManager::getInstance().registerVar("levelnumber", std::to_string(_bonusLevel));

    // Stays 0 when no entry has the next number.
    _deltaPeppersPerAct = 0;
    for (const Level& level : _bonusLevelsToEarn) {
        if (level.levelNumber != _bonusLevel + 1) continue;
        _deltaPeppersPerAct = std::max(0, level.requiredAmount - peppers);
        break;
    }
    LocManager::getInstance().registerVar("requiredpeppersbonus", std::to_string(_deltaPeppersPerAct));
    return earned;
}

const Level* LevelManager::getPeppersPerActLevel(const std::string& name) const {
    const auto found = std::find_if(_bonusLevels.begin(), _bonusLevels.end(),
                                    [&](const Level& level) { return level.levelName == name; });
    // The pointer goes into _bonusLevels, which initializeLevelManager refills, so it must not be
    // kept across that call.
    return found == _bonusLevels.end() ? nullptr : &*found;
}
