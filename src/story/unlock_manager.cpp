/*
 * Builds unlock rules from two documents, keeps which of them are open and answers whether
 * something is unlocked. The start has a fixed order: populateUnlockData and loadBundles keep the
 * documents, loadUnlockables makes the rules, and initializeUnlockable opens what the saved game
 * has open. Later, Story::goOn calls updateUnlockables whenever the player has got further. Both
 * ways go through openEarned, which opens newly earned rules and leaves news of them in the saved
 * game.
 */
#include "story/unlock_manager.h"

#include "engine/gomble_engine.h"
#include "platform/lower_case.h"
#include "player/saved_game.h"
#include "story/story.h"

#include <algorithm>

namespace {

// The list keeps ownership. The pointer is null without a match and must not be kept across
// loadUnlockables, which replaces the lists.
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

// What no rule names is open.
bool isOpen(const Unlockable* rule) {
    return !rule || rule->isUnlock();
}

}  // namespace

void UnlockManager::populateUnlockData(const Xml& document) {
    _unlockData = document;
}

void UnlockManager::loadBundles(const Xml& document) {
    _bundleData = document;
}

// Replaces the rules with new ones, so initializeUnlockable has to follow to open again what the
// player already has.
void UnlockManager::loadUnlockables() {
    _levels = makeAll<UnlockableLevel>(_unlockData.child("Levels"), "Level");
    _acts = makeAll<UnlockableAct>(_unlockData.child("Acts"), "Act");
    _characters = makeAll<UnlockableCharacter>(_unlockData.child("Characters"), "Character");
    _socialElements = makeAll<UnlockableSocialElement>(_unlockData.child("SocialElements"), "SocialElement");
    // Themes are read straight from the bundle document, without a group element around them.
    _themes = makeAll<UnlockableTheme>(_bundleData, "Chapter");
}

void UnlockManager::initializeUnlockable() {
    const SavedGame& saved = SavedGame::getInstance();
    for (const Ref<UnlockableCharacter>& character : _characters) {
        // Comes before openEarned, which passes over open rules: otherwise an earned character
        // that the player has long had would be owed to friends as news again.
        if (!saved.isCharacterLock(character->characterID())) character->unlock();
    }
    for (const Ref<UnlockableSocialElement>& element : _socialElements) {
        if (!saved.isSocialElementLock(element->socialElementName())) element->unlock();
    }
    // Needs the act rules, since it looks for the act in progress. It comes before openEarned so
    // that the rules are asked about the restored progress.
    Story::restore();
    openEarned(false);
}

void UnlockManager::updateUnlockables() {
    openEarned(true);
}

// Friends hear of a character in any case.
void UnlockManager::openEarned(bool isNews) {
    SavedGame& saved = SavedGame::getInstance();
    const auto open = [&](Unlockable& rule) {
        // A rule that is already open gives false, so a later call doesn't announce it again.
        if (rule.alreadyUnlocked() || !rule.isEarned()) return false;
        rule.unlock();
        return true;
    };
    for (const Ref<UnlockableCharacter>& character : _characters) {
        // isDad is tested first, so such a character is neither opened nor announced here.
        if (character->isDad() || !open(*character)) continue;
        // When two characters open in one call, the later one in the list ends up as the current
        // one.
        GombleEngine::CURRENT_CHARACTER = character->characterID();
        saved.oweNews(NEWS_FOR_FRIENDS + character->characterID());
        if (isNews) welcome(*character);
    }
    for (const Ref<UnlockableSocialElement>& element : _socialElements) {
        // open stands first because it has to run even when isNews is false; the other way round,
        // nothing would open at the start. The same goes for the bundles below.
        if (open(*element) && isNews) saved.oweNews(element->socialElementName());
    }
    for (const Ref<UnlockableTheme>& theme : _themes) {
        // The bundles are opened one by one; the theme's own rule isn't touched here.
        for (const Ref<UnlockableBundle>& bundle : theme->bundles()) {
            if (open(*bundle) && isNews) saved.oweNews(newsOfBundle(bundle->type(), theme->chapterID()));
        }
    }
}

void UnlockManager::welcome(const UnlockableCharacter& character) {
    SavedGame::getInstance().oweNews(character.characterID());
    SavedGame::getInstance().oweNews(character.tutorialPopupName());
}

bool UnlockManager::isCharacterUnlock(const std::string& character) const {
    return isOpen(getUnlockableCharacter(character));
}

bool UnlockManager::isThemeUnlock(int chapter) const {
    return isOpen(getUnlockableTheme(chapter));
}

bool UnlockManager::isEditorItemUnlock(const std::string& textID) const {
    return isOpen(getUnlockableEditorItem(textID));
}

bool UnlockManager::isSocialElementUnlock(const std::string& name) const {
    // Names are compared without regard to case, and a name without a rule counts as open.
    return isOpen(firstOf(_socialElements, [&](const UnlockableSocialElement& element) {
        return lowerCase(element.socialElementName()) == lowerCase(name);
    }));
}

bool UnlockManager::isLevelUnlock(int chapter, int level) const {
    return isOpen(getUnlockableLevel(chapter, level));
}

bool UnlockManager::isActUnlock(int chapter, int act) const {
    return isOpen(getUnlockableAct(chapter, act));
}

bool UnlockManager::isLastActComplete() const {
    const UnlockableAct* last = firstOf(_acts, [](const UnlockableAct& act) { return act.isLastAct(); });
    // A missing rule means false here, unlike in isOpen, so without one the last gate of the story
    // doesn't open by itself.
    return last && last->isLastActComplete();
}

int UnlockManager::peppersForLastGate() const {
    const UnlockableAct* last = firstOf(_acts, [](const UnlockableAct& act) { return act.isLastAct(); });
    return last ? last->finalPeppers() : 0;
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
    // Editor items have no list of their own, so the search goes through the bundles of each
    // theme. The first match wins, and isEditorItemUnlock takes null for open.
    for (const Ref<UnlockableTheme>& theme : _themes) {
        for (const Ref<UnlockableBundle>& bundle : theme->bundles()) {
            for (const Ref<UnlockableEditorItem>& item : bundle->editorItems()) {
                if (item->textID() == textID) return item.get();
            }
        }
    }
    return nullptr;
}

void UnlockManager::forceUnlockCharacter(const std::string& character) {
    UnlockableCharacter* rule = getUnlockableCharacter(character);
    if (!rule) return;
    // Neither isEarned nor alreadyUnlocked is asked, so a repeated call owes the news once more.
    // CURRENT_CHARACTER stays as it is, unlike in openEarned, and saving is left to the caller.
    rule->unlock();
    SavedGame::getInstance().oweNews(NEWS_FOR_FRIENDS + character);
    welcome(*rule);
}

void UnlockManager::forceUnlockTheme(int chapter) {
    UnlockableTheme* rule = getUnlockableTheme(chapter);
    if (!rule) return;
    rule->unlock();
    // Bundles have an open state apart from the theme's, so both are set. However many bundles
    // there are, one piece of news is owed, that of the premium bundle.
    for (const Ref<UnlockableBundle>& bundle : rule->bundles()) bundle->unlock();
    SavedGame::getInstance().oweNews(newsOfBundle(UnlockableBundle::BUNDLE_TYPE_PREMIUM, chapter));
}
