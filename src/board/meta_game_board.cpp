#include "board/meta_game_board.h"

#include "economy/mission_manager.h"
#include "economy/unlock_manager.h"
#include "engine/gomble_engine.h"
#include "popups/popup_manager.h"

MetaGameBoard::MetaGameBoard(MetaGameMenuScreen& screen) : _screen(screen) {}

MetaGameBoard::~MetaGameBoard() = default;

void MetaGameBoard::handleSkullAnimFinish() {
    PopupManager* popups = GombleEngine::getInstance()->EnginePopupManager();
    if (!_showAutoEndAct || !popups) return;
    _showAutoEndAct = false;
    popups->showPopup(_currentChapterID == MissionManager::TEXMEX_CHAPTER
                          ? "popup_metagame_act_unlocked_rework"
                          : "popup_metagame_act_unlocked");
}

Node* MetaGameBoard::getNode(int number) const {
    for (const Ref<Node>& node : _allNodesButton) {
        if (node->level() == number) return node.get();
    }
    return nullptr;
}

LevelNode* MetaGameBoard::getNodeWithLevelID(int level) const {
    for (const Ref<Node>& node : _allNodesButton) {
        if (auto* found = as<LevelNode>(node); found && found->level() == level) return found;
    }
    return nullptr;
}

void MetaGameBoard::refreshBoard() {}

void MetaGameBoard::updateChallenges() {}

void MetaGameBoard::autoComplete() {}

void MetaGameBoard::removeHeartBlocker(int level) {
    GombleEngine::getInstance()->EngineUnlockManager()->forceUnlockLevel(_currentChapterID, level);
    refreshBoard();
}
