// How the board follows the player's progress: what is new since it was seen last comes alive.

#include "animation/anim_engine.h"
#include "board/meta_game_board.h"
#include "player/saved_game.h"
#include "sound/sound_manager.h"
#include "story/story.h"

bool MetaGameBoard::isDone() const {
    return SavedGame::getInstance().isActCompleted(_currentChapterID, _currentActID);
}

// Where the player's mark belongs; null in an act that is done, or still to come.
Node* MetaGameBoard::stopOfPlayer() const {
    const Story::Act act{_currentChapterID, _currentActID};
    const bool isHere = Story::actInProgress() == act && Story::place() < int(_gameNodes.size());
    return isHere ? _gameNodes[size_t(Story::place())] : nullptr;
}

int MetaGameBoard::stateOf(const LevelNode& level) const {
    if (recordOf(level.level())->isCompleted) return LevelNode::COMPLETED_ASSET;
    return &level == stopOfPlayer() ? LevelNode::IN_PROGRESS_ASSET : LevelNode::LOCKED_ASSET;
}

void MetaGameBoard::showProgress() {
    // The buttons take their first pictures now, before they are told what to show.
    AnimEngine::getInstance().areAllObjectsFullyLoaded();
    for (Node* node : _gameNodes) {
        auto* level = as<LevelNode>(node);
        if (!level) continue;
        level->setIsLock(stateOf(*level) == LevelNode::LOCKED_ASSET);
        level->shownState = stateOf(*level);
        switchButtonToState(*level->button, level->shownState, true);
    }
    if (_blocker) _blocker->button->setVisible(!isBlockerPassed());
    if (_gate) _gate->button->setVisible(!isDone());
    _isGateOpening = false;
    moveMark();
}

void MetaGameBoard::followProgress() {
    for (Node* node : _gameNodes) {
        auto* level = as<LevelNode>(node);
        if (!level || level->shownState == stateOf(*level)) continue;
        const bool isFirstTime = level->isLock() && stateOf(*level) == LevelNode::IN_PROGRESS_ASSET;
        level->shownState = stateOf(*level);
        level->setIsLock(level->shownState == LevelNode::LOCKED_ASSET);
        if (isFirstTime && level->button->isAnimated()) {
            AnimEngine::getInstance().addQueuedAnimation(level->button->getAnimObject(), "first_time_unlock");
        } else {
            switchButtonToState(*level->button, level->shownState);
        }
    }
    if (_blocker) _blocker->button->setVisible(!isBlockerPassed());
    followGate();
    if (_currentNode != stopOfPlayer()) moveMark(true);
}

bool MetaGameBoard::isBlockerPassed() const {
    return Story::isBlockerPassed({_currentChapterID, _currentActID});
}

// It opens before the player's eyes, and is gone the next time.
void MetaGameBoard::followGate() {
    if (!_gate || !_gate->button->visible() || !isDone()) return;
    _isGateOpening = !_gate->isGateOpen();
    if (!_isGateOpening) return _gate->button->setVisible(false);
    _gate->openGate();
    SoundManager::getInstance().playUnlockSound();
}

void MetaGameBoard::moveMark(bool isNew) {
    _currentNode = stopOfPlayer();
    _currentNode ? setSwirlieOnButton(isNew) : hideMark();
}

LevelScore* MetaGameBoard::recordOf(int level) const {
    return SavedGame::getInstance().getLevelScore(_currentChapterID, level);
}
