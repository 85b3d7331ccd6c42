#include "story/unlock_manager.h"

#include "board/meta_game_board.h"
#include "economy/staff_manager.h"
#include "engine/gomble_engine.h"
#include "platform/lower_case.h"
#include "player/chapter_data.h"
#include "player/saved_game.h"
#include "screens/ticker_manager.h"
#include "server/data_layer.h"
#include "story/mission_manager.h"
#include "story/story_node.h"

#include <algorithm>
#include <optional>

namespace {

template <class T, class Condition>
T* firstOf(const std::vector<Ref<T>>& list, Condition condition) {
    for (const Ref<T>& item : list) {
        if (condition(*item)) return item.get();
    }
    return nullptr;
}

template <class T>
std::vector<Ref<T>> makeAll(const Xml& group, const char* element) {
    std::vector<Ref<T>> all;
    for (const Xml& entry : group.children(element)) all.push_back(make<T>(entry));
    return all;
}

template <class T>
void updateAll(const std::vector<Ref<T>>& list, bool feedback) {
    for (const Ref<T>& item : list) {
        if (!item->alreadyUnlocked()) item->isUnlock(feedback);
    }
}

// Opens the levels up to the player's place on the board; those before it are won.
void walkActInProgress(int chapter, int act) {
    SavedGame& saved = SavedGame::getInstance();
    MissionManager* missions = engine().EngineMissionManager();
    missions->inProgressChapterID = chapter;
    missions->inProgressActID = act;
    if (!GombleEngine::sChapterData) return;
    const std::vector<StoryNode> nodes =
        StoryNode::ofAct(GombleEngine::sChapterData->getMetaGameData(chapter - 1)->xmlDataObject(), act);
    const int place = std::max(0, saved.getStoryNodePosition());
    for (int i = 0; i <= place && i < int(nodes.size()); ++i) {
        const StoryNode& node = nodes[size_t(i)];
        if (!node.isLevel()) continue;
        saved.unlockLevel(chapter, node.level);
        if (i < place) saved.setIsLevelCompleted(chapter, node.level, true);
        if (i == place) missions->inProgressLevelID = node.level;
    }
}

void refreshBoardOfScreen() {
    if (MetaGameBoard* board = currentBoard()) board->refreshBoard();
}

}  // namespace

void UnlockManager::populateUnlockData(const Xml& document) {
    _unlockData = document;
}

void UnlockManager::loadBundles(const Xml& document) {
    _bundleData = document;
}

void UnlockManager::loadUnlockables() {
    _levels = makeAll<UnlockableLevel>(_unlockData.child("Levels"), "Level");
    _acts = makeAll<UnlockableAct>(_unlockData.child("Acts"), "Act");
    _characters = makeAll<UnlockableCharacter>(_unlockData.child("Characters"), "Character");
    _socialElements = makeAll<UnlockableSocialElement>(_unlockData.child("SocialElements"), "SocialElement");
    _themes = makeAll<UnlockableTheme>(_bundleData, "Chapter");
    StaffManager::getInstance().clear();  // those of the player who was here before
    for (const Ref<UnlockableLevel>& level : _levels) {
        if (level->staffMembers() == 0) continue;
        StaffManager::getInstance().createStaffBlocker(level->levelID(), level->chapterID(),
                                                       level->staffMembers(), level->blockerID());
    }
}

void UnlockManager::initializeUnlockable() {
    SavedGame& saved = SavedGame::getInstance();
    std::optional<MissionManager::ActPlace> inProgress;
    for (int chapter = 1; chapter <= MissionManager::MAX_CHAPTERS; ++chapter) {
        for (int level = 1; level <= MissionManager::AMOUNT_LEVELS_PER_CHAPTER; ++level) {
            if (!isActComplete(chapter, MissionManager::actOf(level))) continue;
            saved.setIsLevelCompleted(chapter, level, true);
            saved.unlockLevel(chapter, level);
        }
    }
    // The player's place belongs to the first open act. The next one may be open, too, when
    // the game ended before the board could say so.
    for (int chapter = 1; chapter <= MissionManager::MAX_CHAPTERS && !inProgress; ++chapter) {
        for (int act = 1; act <= MissionManager::AMOUNT_ACTS_PER_CHAPTER && !inProgress; ++act) {
            if (!isActComplete(chapter, act) && isActUnlock(chapter, act)) inProgress = {chapter, act};
        }
    }
    if (inProgress) walkActInProgress(inProgress->chapter, inProgress->act);

    for (const Ref<UnlockableCharacter>& character : _characters) {
        if (!saved.isCharacterLock(character->characterID())) character->unlock(false);
    }
    for (const Ref<UnlockableSocialElement>& element : _socialElements) {
        if (!saved.isSocialElementLock(element->socialElementName())) element->unlock(false);
    }
    updateUnlockables(false);
}

void UnlockManager::updateUnlockables(bool feedback) {
    updateAll(_acts, feedback);
    updateAll(_characters, feedback);
    updateAll(_levels, feedback);
    updateAll(_socialElements, feedback);
    for (const Ref<UnlockableTheme>& theme : _themes) {
        for (const Ref<UnlockableBundle>& bundle : theme->bundles()) {
            bundle->isUnlock(feedback);
            updateAll(bundle->editorItems(), feedback);
        }
    }
}

bool UnlockManager::isCharacterUnlock(const std::string& character) {
    UnlockableCharacter* rule = getUnlockableCharacter(character);
    return !rule || rule->isUnlock(true);
}

bool UnlockManager::isThemeUnlock(int chapter) {
    UnlockableTheme* rule = getUnlockableTheme(chapter);
    return !rule || rule->isUnlock(true);
}

bool UnlockManager::isEditorItemUnlock(const std::string& textID) {
    UnlockableEditorItem* rule = getUnlockableEditorItem(textID);
    return !rule || rule->isUnlock(true);
}

bool UnlockManager::isSocialElementUnlock(const std::string& name) {
    UnlockableSocialElement* rule = firstOf(_socialElements, [&](const UnlockableSocialElement& element) {
        return lowerCase(element.socialElementName()) == lowerCase(name);
    });
    return !rule || rule->isUnlock(true);
}

bool UnlockManager::isLevelUnlock(int chapter, int level) {
    UnlockableLevel* rule = getUnlockableLevel(chapter, level);
    return !rule || rule->isUnlock(true);
}

bool UnlockManager::isLevelComplete(int chapter, int act, int level) const {
    const LevelScore* score = SavedGame::getInstance().getLevelScore(chapter, level);
    return isActComplete(chapter, act) || (score && score->isCompleted);
}

bool UnlockManager::isActUnlock(int chapter, int act) {
    UnlockableAct* rule = getUnlockableAct(chapter, act);
    return !rule || rule->isUnlock(true);
}

bool UnlockManager::isActComplete(int chapter, int act) const {
    return SavedGame::getInstance().isActCompleted(chapter, act);
}

bool UnlockManager::actRequirementsMet(int chapter, int act) {
    UnlockableAct* rule = getUnlockableAct(chapter, act);
    return !rule || rule->requirementsMet();
}

bool UnlockManager::isLastActComplete() const {
    const UnlockableAct* last = firstOf(_acts, [](const UnlockableAct& act) { return act.isLastAct(); });
    return last && last->isLastActComplete();
}

UnlockableAct* UnlockManager::getUnlockableAct(int chapter, int act) const {
    return firstOf(
        _acts, [&](const UnlockableAct& rule) { return rule.chapterID() == chapter && rule.actID() == act; });
}

UnlockableLevel* UnlockManager::getUnlockableLevel(int chapter, int level) const {
    return firstOf(_levels, [&](const UnlockableLevel& rule) {
        return rule.chapterID() == chapter && rule.levelID() == level;
    });
}

UnlockableCharacter* UnlockManager::getUnlockableCharacter(const std::string& character) const {
    return firstOf(_characters,
                   [&](const UnlockableCharacter& rule) { return rule.characterID() == character; });
}

UnlockableTheme* UnlockManager::getUnlockableTheme(int chapter) const {
    return firstOf(_themes, [&](const UnlockableTheme& rule) { return rule.chapterID() == chapter; });
}

UnlockableEditorItem* UnlockManager::getUnlockableEditorItem(const std::string& textID) const {
    for (const Ref<UnlockableTheme>& theme : _themes) {
        for (const Ref<UnlockableBundle>& bundle : theme->bundles()) {
            for (const Ref<UnlockableEditorItem>& item : bundle->editorItems()) {
                if (item->textID() == textID) return item.get();
            }
        }
    }
    return nullptr;
}

void UnlockManager::forceUnlockLevel(int chapter, int level) {
    if (UnlockableLevel* rule = getUnlockableLevel(chapter, level)) rule->unlock(true);
    SavedGame::getInstance().unlockLevel(chapter, level);
    DataLayer::getInstance().save();
    refreshBoardOfScreen();
}

void UnlockManager::forceUnlockCharacter(const std::string& character, bool refreshBoard) {
    UnlockableCharacter* rule = getUnlockableCharacter(character);
    if (!rule) return;
    rule->unlock(true);
    TickerManager::getInstance().sendCharacterUnlockedTicker(character);
    DataLayer::getInstance().save();
    if (refreshBoard) refreshBoardOfScreen();
}

void UnlockManager::forceUnlockTheme(int chapter) {
    if (UnlockableTheme* rule = getUnlockableTheme(chapter)) rule->unlock(true);
}
