/*
 * Decides what the level editor offers by passing the question along: an item asks its bundle, a
 * bundle its level or the theme's purchase, a theme its purchase or its bundles. Children keep
 * plain pointers to their owners and must not outlive them.
 */
#include "story/unlockable_theme.h"

#include "player/saved_game.h"

#include <algorithm>

UnlockableEditorItem::UnlockableEditorItem(const Xml& entry, UnlockableBundle* bundle)
    : Unlockable(entry), _name(entry.text("name")), _bundle(bundle) {
    _chapterID = bundle->chapterID();
}

bool UnlockableEditorItem::isEarned() const {
    return _bundle->isUnlock();
}

int UnlockableEditorItem::requiredLevelIDCompleted() const {
    return _bundle->requiredLevelIDCompleted();
}

int UnlockableEditorItem::requiredHearts() const {
    return _bundle->requiredHearts();
}

UnlockableBundle::UnlockableBundle(const Xml& entry, UnlockableTheme* theme)
    : Unlockable(entry),
      _type(entry.attribute("type")),
      _heartLevel(entry.child("Requirements").integer("heartLevel")),
      _theme(theme) {
    // Must come before the items are made, since each copies its chapter from the bundle.
    _chapterID = _levelCompleted.chapter = theme->chapterID();
    for (const Xml& item : entry.children("EditorItem"))
        _editorItems.push_back(make<UnlockableEditorItem>(item, this));
}

bool UnlockableBundle::isEarned() const {
    // Asks isBought() and not the theme's isUnlock(): that one asks the bundles again and would
    // recurse without end.
    return (!isPremium() && _levelCompleted.isCompleted()) || _theme->isBought();
}

UnlockableTheme::UnlockableTheme(const Xml& entry) : Unlockable(entry) {
    for (const Xml& bundle : entry.children("Bundle"))
        _bundles.push_back(make<UnlockableBundle>(bundle, this));
}

bool UnlockableTheme::isBought() const {
    const std::vector<bool> bought = SavedGame::getInstance().getEditorThemeUnlock();
    // Chapters count from 1, the list from 0: chapter 3 reads entry 2. A chapter outside the list
    // counts as not bought.
    return chapterID() >= 1 && chapterID() <= int(bought.size()) && bought[size_t(chapterID() - 1)];
}

bool UnlockableTheme::isEarned() const {
    return isBought() || std::ranges::any_of(_bundles, [](const auto& bundle) { return bundle->isUnlock(); });
}

void UnlockableTheme::unlock() {
    Unlockable::unlock();
    SavedGame::getInstance().saveEditorThemeUnlock(chapterID(), true);
}
