// How the player moves on along the board: the part of MetaGameBoard that changes the progress.

#include "animation/anim_engine.h"
#include "board/meta_game_board.h"
#include "engine/gomble_engine.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "server/data_layer.h"
#include "server/server_comm.h"
#include "server/telemetry_manager.h"
#include "story/act_rules.h"
#include "story/mission_manager.h"
#include "story/unlock_manager.h"

namespace {

UnlockManager& unlocks() {
    return *engine().EngineUnlockManager();
}

MissionManager& missions() {
    return *engine().EngineMissionManager();
}

void setActInProgress(int chapter, int act) {
    missions().inProgressChapterID = chapter;
    missions().inProgressActID = act;
}

}  // namespace

// Shows each level as the player's place says, and writes that into its record.
void MetaGameBoard::showProgress() {
    SavedGame& saved = SavedGame::getInstance();
    const bool isCompleted = saved.isActCompleted(_currentChapterID, _currentActID);
    const int position = saved.getStoryNodePosition();
    // The buttons take their first pictures now, before they are told what to show.
    AnimEngine::getInstance().areAllObjectsFullyLoaded();
    for (int i = 0; i < int(_gameNodes.size()); ++i) {
        auto* level = as<LevelNode>(_gameNodes[i]);
        if (!level) continue;
        const ActRules::LevelState state = ActRules::levelState(i, position, isCompleted);
        level->setIsLock(state == ActRules::LevelState::Locked);
        recordOf(level->level())->isLocked = level->isLock();
        recordOf(level->level())->isCompleted = state == ActRules::LevelState::Completed;
        switchButtonToState(*level->button, int(state), true);
    }
    const int current = ActRules::currentNode(_story, position, isCompleted);
    if (current >= 0) changeCurrentNode(_gameNodes[current]);
    // Whoever closed the game over the popup of a win has won all the same.
    const auto* level = as<LevelNode>(_currentNode);
    if (isCompleted || !level || recordOf(level->level())->time <= 0) return;
    _currentPlayedLevelID = level->level();
    completeLevel();
}

void MetaGameBoard::changeCurrentNode(Node* node, bool delayed) {
    _currentNode = node;
    SavedGame::getInstance().setStoryNodePosition(storyPosition(node));
    setSwirlieOnButton(delayed);
    if (SavedGame::getInstance().isActCompleted(_currentChapterID, _currentActID)) return;
    setActInProgress(_currentChapterID, _currentActID);
    missions().inProgressLevelID = node->level();
}

void MetaGameBoard::completeLevel() {
    LevelNode* node = getNodeWithLevelID(std::exchange(_currentPlayedLevelID, -1));
    if (!node) return;
    switchButtonToState(*node->button, LevelNode::COMPLETED_ASSET);
    LevelScore& record = *recordOf(node->level());
    if (!record.isCompleted) verifyEndOfUserExperience();
    record.isCompleted = true;
    node->setIsLock(false);

    const int next = ActRules::nextLevel(_story, storyPosition(node));
    if (next < 0) return hideMark();
    auto* nextNode = as<LevelNode>(_gameNodes[next]);
    if (!mayEnter(nextNode->level())) return;
    const bool isNew = nextNode->isLock();
    if (isNew && nextNode->button->isAnimated()) {
        AnimEngine::getInstance().addQueuedAnimation(nextNode->button->getAnimObject(), "first_time_unlock");
    } else {
        switchButtonToState(*nextNode->button, LevelNode::IN_PROGRESS_ASSET);
    }
    changeCurrentNode(nextNode, isNew);
    nextNode->setIsLock(false);
    recordOf(nextNode->level())->isLocked = false;
}

void MetaGameBoard::updateBlocker() {
    if (!_blocker || !_blocker->button->visible()) return;
    LevelNode* freed = getNodeWithLevelID(_blocker->level());
    const int index = storyPosition(_blocker), before = ActRules::levelBefore(_story, index);
    if (!freed || before < 0) return;
    SavedGame& saved = SavedGame::getInstance();
    LevelScore& record = *recordOf(freed->level());
    const bool isCompleted = saved.isActCompleted(_currentChapterID, _currentActID);
    if (ActRules::isBlockerPassed({.isLevelOpen = !record.isLocked,
                                   .isPaidFor = saved.getActBlockerUnlocked(),
                                   .isActCompleted = isCompleted})) {
        _blocker->button->setVisible(false);
        record.isLocked = false;
        if (!isCompleted) saved.setActBlockerUnlocked(true);
    }
    if (isCompleted || !recordOf(_story[before].level)->isCompleted) return;

    const bool isLocked = !unlocks().isLevelUnlock(_currentChapterID, freed->level());
    const int place = ActRules::placeAtBlocker(_story, index, saved.getStoryNodePosition(), isLocked);
    if (place < 0 || (_currentNode == _gameNodes[place] && isLocked)) return;
    changeCurrentNode(_gameNodes[place]);
    if (isLocked) return;
    switchButtonToState(*freed->button, LevelNode::IN_PROGRESS_ASSET);
    freed->setIsLock(false);
    _blocker->button->setVisible(false);
}

void MetaGameBoard::removeHeartBlocker(int level) {
    unlocks().forceUnlockLevel(_currentChapterID, level);
    refreshBoard();
}

bool MetaGameBoard::areGateRequirementsMet() const {
    const auto [chapter, act] = MissionManager::getNextChapterAndAct(_currentChapterID, _currentActID);
    return chapter < 0 ? unlocks().isLastActComplete() : unlocks().actRequirementsMet(chapter, act);
}

void MetaGameBoard::updateGate() {
    if (!_gate || !_gate->button->visible()) return;
    const ActRules::Gate gate =
        ActRules::gate(unlocks().isActComplete(_currentChapterID, _currentActID), areGateRequirementsMet());
    if (gate == ActRules::Gate::Gone) _gate->button->setVisible(false);
    if (gate == ActRules::Gate::Opens) autoComplete();
    if (gate != ActRules::Gate::Closed) return;
    const int last = ActRules::lastLevel(_story);
    if (last >= 0 && _currentNode != _gate && recordOf(_story[last].level)->isCompleted) {
        changeCurrentNode(_gate, true);
    }
}

void MetaGameBoard::autoComplete() {
    if (!_gate || !_gate->button->visible()) return;
    _showAutoEndAct = true;
    _gate->openGate();
    _currentNode = nullptr;
    hideMark();
    SavedGame::getInstance().completeAct(_currentChapterID, _currentActID);
    const MissionManager::ActPlace next =
        MissionManager::getNextChapterAndAct(_currentChapterID, _currentActID);
    if (next.chapter >= 0) setActInProgress(next.chapter, next.act);
    DataLayer::getInstance().save();
}

void MetaGameBoard::removeGate() {
    if (!_gate) return;
    _gate->button->setVisible(false);
    if (_currentNode == _gate) hideMark();
    refreshBoard();
}

// The news waits until whatever is shown has been closed, and for those who have gone off into a
// level meanwhile.
void MetaGameBoard::handleSkullAnimFinish() {
    if (!engine().isInNavigationMenu() || !std::exchange(_showAutoEndAct, false)) return;
    engine().EnginePopupManager()->showPopup(_currentChapterID == MissionManager::TEXMEX_CHAPTER
                                                 ? PopupManager::POPUP_ACT_UNLOCKED_REWORK
                                                 : PopupManager::POPUP_ACT_UNLOCKED,
                                             {}, true);
}

void MetaGameBoard::verifyEndOfUserExperience() const {
    if (!missions().missionSettings().isEndUserExperience) return;
    TelemetryManager::addData(TelemetryMetric::FTUE_EXIT);
    ServerComm::getInstance().kavixTelemetry().installTracker_FTUECompleted();
}

int MetaGameBoard::storyPosition(const Node* node) const {
    return int(std::find(_gameNodes.begin(), _gameNodes.end(), node) - _gameNodes.begin());
}

LevelScore* MetaGameBoard::recordOf(int level) const {
    return SavedGame::getInstance().getLevelScore(_currentChapterID, level);
}

bool MetaGameBoard::mayEnter(int level) const {
    return unlocks().isLevelUnlock(_currentChapterID, level) &&
           !unlocks().isLevelComplete(_currentChapterID, _currentActID, level);
}
