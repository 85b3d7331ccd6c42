#include "story/unlockable_theme.h"

#include "engine/gomble_engine.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen_manager.h"
#include "server/data_layer.h"
#include "sound/sound_manager.h"

UnlockableEditorItem::UnlockableEditorItem(const Xml& entry, UnlockableBundle* bundle)
    : Unlockable(entry), _name(entry.text("name")), _bundle(bundle) {
    _chapterID = bundle->chapterID();
}

bool UnlockableEditorItem::isUnlock(bool feedback) {
    if (alreadyUnlocked()) return true;
    if (!_bundle->isUnlock(feedback)) return false;
    unlock(feedback);
    return true;
}

void UnlockableEditorItem::unlock(bool) {
    mark();
    if (!_bundle->isPremium()) _bundle->unlockableTheme()->setFakeUnlock();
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
    _chapterID = _levelCompleted.chapter = theme->chapterID();
    for (const Xml& item : entry.children("EditorItem"))
        _editorItems.push_back(make<UnlockableEditorItem>(item, this));
}

bool UnlockableBundle::isUnlock(bool feedback) {
    if (alreadyUnlocked()) return true;
    const bool isEarned = !isPremium() && _levelCompleted.isCompleted();
    if (!isEarned && !_theme->isBought()) return false;
    unlock(feedback);
    return true;
}

void UnlockableBundle::unlock(bool feedback) {
    mark();
    if (!isPremium()) {
        _theme->setFakeUnlock();
    } else if (!_theme->alreadyUnlocked()) {
        _theme->unlock(feedback);
    }
    for (const Ref<UnlockableEditorItem>& item : _editorItems) item->unlock(feedback);
    if (!feedback) return;
    if (chapterID() > 1 && _type == BUNDLE_TYPE_STARTER)
        announce(PopupManager::POPUP_BUILD_ELEMENTS_UNLOCKED, {chapterID()});
    playSoundOnBoard();
}

UnlockableTheme::UnlockableTheme(const Xml& entry) : Unlockable(entry) {
    for (const Xml& bundle : entry.children("Bundle"))
        _bundles.push_back(make<UnlockableBundle>(bundle, this));
}

bool UnlockableTheme::isBought() const {
    const std::vector<bool> bought = SavedGame::getInstance().getEditorThemeUnlock();
    return chapterID() >= 1 && chapterID() <= int(bought.size()) && bought[size_t(chapterID() - 1)];
}

// The mark stays off: the premium things of a theme that was bought earlier open by themselves.
bool UnlockableTheme::isUnlock(bool) {
    return alreadyUnlocked() || _fakeUnlock || isBought();
}

void UnlockableTheme::unlock(bool feedback) {
    mark();  // first: a premium bundle unlocks its theme
    for (const Ref<UnlockableBundle>& bundle : _bundles) bundle->unlock(feedback);
    SavedGame::getInstance().saveEditorThemeUnlock(chapterID(), true);
    DataLayer::getInstance().save();
    const MenuScreenManager* screens = engine().EngineMenuScreenManager();
    if (screens && screens->currentMenuScreen() &&
        screens->currentMenuScreen() == screens->getScreen(MenuScreenManager::SCREEN_PLAY_EDITOR))
        SoundManager::getInstance().playUnlockSound();
}
