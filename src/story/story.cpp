/*
 * Moves the player through the acts: a win, a skip, a payment or an opened gate first changes the
 * saved progress and then ends in goOn, which walks the position forward, opens what has been
 * earned and saves. The walk, moveOn, reads the records that were just written, so the writing has
 * to come first. The act in progress isn't stored but worked out from the saved game on each call.
 * After a load, restore rebuilds the level records from finished acts and the position, then takes
 * the same walk.
 */
#include "story/story.h"

#include "engine/gomble_engine.h"
#include "player/chapter_data.h"
#include "player/saved_game.h"
#include "server/data_layer.h"
#include "server/server_comm.h"
#include "server/telemetry_manager.h"
#include "story/level_manager.h"
#include "story/story_node.h"
#include "story/unlock_manager.h"

namespace Story {

namespace {

SavedGame& saved() {
    return SavedGame::getInstance();
}

UnlockManager* unlocks() {
    return engine().EngineUnlockManager();
}

std::vector<StoryNode> stopsOf(const Act& act) {
    // Without chapter data there are no stops, and moveOn then ends without going further.
    if (!GombleEngine::sChapterData) return {};
    return StoryNode::ofAct(GombleEngine::sChapterData->getMetaGameData(act.chapter - 1)->xmlDataObject(),
                            act.act);
}

bool isOpen(const Act& act) {
    // Without an unlock manager each act counts as open, while areGateRequirementsMet says no, so
    // gates don't open by themselves then.
    return !unlocks() || unlocks()->isActUnlock(act.chapter, act.act);
}

// A gate is never behind: the way past it is finish, which completes the act. For blockers one
// saved flag decides, whatever the act.
bool isBehind(const Act& act, const StoryNode& stop) {
    if (stop.isLevel()) return saved().getLevelScore(act.chapter, stop.level)->isCompleted;
    return !stop.isGate() && saved().getActBlockerUnlocked();
}

void finish(const Act& act) {
    saved().completeAct(act.chapter, act.act);
    saved().oweNews(newsOfGate(act));
}

// Past everything that is won, paid for or open, and into the next act if need be.
void moveOn() {
    // Each round works on one act and goes on to another only through a gate whose requirements
    // are met. With levels 1 and 2 won and an unpaid blocker after them, the place goes from 0 to
    // 2 and the walk ends there.
    while (const std::optional<Act> act = actInProgress()) {
        const std::vector<StoryNode> stops = stopsOf(*act);
        int at = place();
        while (at < int(stops.size()) && isBehind(*act, stops[size_t(at)])) ++at;
        saved().setStoryNodePosition(at);
        if (at >= int(stops.size())) return;
        const StoryNode& stop = stops[size_t(at)];
        // The first level that isn't won is where the player now stands, so it has to be playable.
        if (stop.isLevel()) return saved().unlockLevel(act->chapter, stop.level);
        if (!stop.isGate() || !areGateRequirementsMet(*act)) return;
        finish(*act);
    }
}

// The first steps of a new player end with a certain level.
void noteFirstWin(int chapter, int level) {
    const MissionManager* missions = engine().EngineMissionManager();
    const MissionSettings* settings =
        missions ? missions->getMissionSettings(chapter, MissionManager::actOf(level), level) : nullptr;
    if (!settings || !settings->isEndUserExperience) return;
    TelemetryManager::addData(TelemetryMetric::FTUE_EXIT);
    ServerComm::getInstance().kavixTelemetry().installTracker_FTUECompleted();
}

// The peppers of a win may earn a bonus level of its act: of two at once the later one. The gauges show the
// act that the menus do.
void tryAddBonusLevel(const Act& act, int peppersBefore) {
    LevelManager* levels = engine().EngineLevelManager();
    if (!levels) return;
    const auto peppersIn = [](const Act& any) { return saved().getPeppersPerAct(any.chapter, any.act); };
    // Takes off the levels that the act had before the win, so that the check reports just those
    // that the win adds.
    levels->reloadPeppersPerAct(peppersBefore);
    if (levels->checkPeppersPerActLevel(peppersIn(act)))
        saved().setBonusLevelPlayed(act.chapter, act.act, levels->currentBonusLevel().levelName, true);
    // The level manager holds the gauges of one act at a time, so they are set back to the shown
    // one.
    levels->reloadPeppersPerAct(peppersIn(MissionManager::shownAct()));
}

void complete(int chapter, int level) {
    LevelScore& record = *saved().getLevelScore(chapter, level);
    // exchange returns the old value, so a repeated win isn't noted as a first one. The record
    // must be set before goOn, whose walk stops at a level that isn't completed.
    if (!std::exchange(record.isCompleted, true)) noteFirstWin(chapter, level);
    goOn();
}

}  // namespace

std::optional<Act> actInProgress() {
    for (int chapter = 1; chapter <= MissionManager::MAX_CHAPTERS; ++chapter) {
        for (int act = 1; act <= MissionManager::AMOUNT_ACTS_PER_CHAPTER; ++act) {
            if (!saved().isActCompleted(chapter, act) && isOpen({chapter, act})) return Act{chapter, act};
        }
    }
    return {};
}

int place() {
    return std::max(0, saved().getStoryNodePosition());
}

bool isNextLevel(int chapter, int level) {
    const std::optional<Act> act = actInProgress();
    if (!act || act->chapter != chapter) return false;
    const std::vector<StoryNode> stops = stopsOf(*act);
    return place() < int(stops.size()) && stops[size_t(place())].isLevel() &&
           stops[size_t(place())].level == level;
}

bool isBlockerPassed(const Act& act) {
    return saved().isActCompleted(act.chapter, act.act) || saved().getActBlockerUnlocked();
}

bool isBlocked(const Act& act) {
    // An empty optional equals no act, so nothing is blocked once the story is done.
    return actInProgress() == act && !isBlockerPassed(act);
}

bool isGateShut(const Act& act) {
    return actInProgress() == act;
}

bool areGateRequirementsMet(const Act& act) {
    if (!unlocks()) return false;
    const auto [chapter, next] = MissionManager::getNextChapterAndAct(act.chapter, act.act);
    // A gate opens when the rule of the act behind it is met. After the last act the chapter is
    // -1, and the last act's own rule decides.
    return chapter < 0 ? unlocks()->isLastActComplete() : unlocks()->isActUnlock(chapter, next);
}

// Behind the last one of the story there is nothing.
int peppersForGate(const Act& act) {
    if (!unlocks()) return 0;
    const auto [chapter, next] = MissionManager::getNextChapterAndAct(act.chapter, act.act);
    if (chapter < 0) return unlocks()->peppersForLastGate();
    const UnlockableAct* rule = unlocks()->getUnlockableAct(chapter, next);
    // An act without a rule is open, so the gate before it asks for 0 peppers.
    return rule ? rule->requiredPeppersCollected() : 0;
}

std::string newsOfGate(const Act& act) {
    return "gate_" + std::to_string(act.chapter) + "_" + std::to_string(act.act);
}

void win(int chapter, int level, const Result& result) {
    if (!saved().isLevelUnlocked(chapter, level)) return;
    const DataLayer::Together together;
    const Act act{chapter, MissionManager::actOf(level)};
    // Read before saveGameScore, which may change it: tryAddBonusLevel compares the amounts before
    // and after.
    const int peppersBefore = saved().getPeppersPerAct(act.chapter, act.act);
    saved().saveGameScore(chapter, act.act, level, result.peppers, result.time, result.score);
    tryAddBonusLevel(act, peppersBefore);
    complete(chapter, level);
}

void skip(int chapter, int level) {
    if (saved().isLevelUnlocked(chapter, level)) complete(chapter, level);
}

// The game server may have moved it already, but not the player.
void passBlocker(const Act& act) {
    // isBlocked holds for the act in progress alone, so a call for another act leaves the flag as
    // it is. goOn runs in any case.
    if (isBlocked(act)) saved().setActBlockerUnlocked(true);
    goOn();
}

void openGate(const Act& act) {
    if (!isGateShut(act)) return;
    finish(act);
    goOn();
}

void goOn() {
    moveOn();
    // Comes after the walk, so that the rules are asked about the new progress, and before the
    // save, so that the news they owe is there by then.
    if (unlocks()) unlocks()->updateUnlockables();
    DataLayer::getInstance().save();
}

void restore() {
    for (int chapter = 1; chapter <= MissionManager::MAX_CHAPTERS; ++chapter) {
        for (int level = 1; level <= MissionManager::AMOUNT_LEVELS_PER_CHAPTER; ++level) {
            if (!saved().isActCompleted(chapter, MissionManager::actOf(level))) continue;
            saved().setIsLevelCompleted(chapter, level, true);
            saved().unlockLevel(chapter, level);
        }
    }
    const std::optional<Act> act = actInProgress();
    if (!act) return;
    const std::vector<StoryNode> stops = stopsOf(*act);
    // The place itself is included: with place 3, levels among stops 0 to 2 are won, while a level
    // at stop 3 is opened but counts as won only with a time above 0.
    for (int i = 0; i <= place() && i < int(stops.size()); ++i) {
        if (!stops[size_t(i)].isLevel()) continue;
        LevelScore& record = *saved().getLevelScore(act->chapter, stops[size_t(i)].level);
        record.isLocked = false;
        // Older games counted a win only once the board had heard of it: where they ended before, its result
        // stands at the player's place.
        record.isCompleted = i < place() || record.time > 0;
    }
    // Not goOn: saving isn't part of a restore, and initializeUnlockable opens what has been
    // earned right afterwards.
    moveOn();
}

}  // namespace Story
