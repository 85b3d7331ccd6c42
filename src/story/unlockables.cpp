#include "story/unlockables.h"

#include "economy/helping_hand.h"
#include "economy/monetization_library.h"
#include "engine/gomble_engine.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/ticker_manager.h"

UnlockableLevel::UnlockableLevel(const Xml& entry)
    : Unlockable(entry),
      _blockerID(entry.attribute("blockerID")),
      _staffMembers(entry.child("Requirements").integer("staffMembers")) {}

// It never opens itself: whoever has paid the blocker, or the board, lifts its saved lock.
bool UnlockableLevel::isUnlock(bool feedback) {
    if (alreadyUnlocked()) return true;
    if (_levelCompleted.isNamed() && !_levelCompleted.isCompleted()) return false;
    if (!SavedGame::getInstance().isLevelUnlocked(chapterID(), levelID())) return false;
    unlock(feedback);
    return true;
}

void UnlockableLevel::unlock(bool) {
    mark();
    SavedGame::getInstance().unlockLevel(chapterID(), levelID());
}

int UnlockableLevel::requiredHearts() const {
    const int price = Unlockable::requiredHearts(), hearts = SavedGame::getInstance().getHearts();
    return hearts < price && needsHelpingHand(MonetizationLibrary::HEART_BLOCKER_UNLOCK) ? hearts : price;
}

UnlockableAct::UnlockableAct(const Xml& entry)
    : Unlockable(entry), _isLastAct(entry.attribute("isFinalAct") == "true") {
    if (!_isLastAct) return;
    _finalLevel = levelOf(entry.child("Requirements").child("finalLevelCompleted"));
    _finalPeppers = peppersOf(entry.child("Requirements").child("finalPeppersCollected"));
}

bool UnlockableAct::requirementsMet() {
    if (alreadyUnlocked()) return true;
    const bool isMet =
        SavedGame::getInstance().isActCompleted(_peppersCollected.chapter, _peppersCollected.act) ||
        (_levelCompleted.isCompleted() && _peppersCollected.areCollected());
    if (isMet) unlock(false);
    return isMet;
}

bool UnlockableAct::isLastActComplete() const {
    return _finalLevel.isCompleted() && _finalPeppers.areCollected();
}

UnlockableCharacter::UnlockableCharacter(const Xml& entry)
    : Unlockable(entry),
      _characterID(entry.attribute("characterID")),
      _tutorialPopupName(entry.text("Tutorial")) {}

bool UnlockableCharacter::isUnlock(bool feedback) {
    const bool isDad = _characterID == GombleEngine::CHARACTER_NAME_DAD;
    if (alreadyUnlocked() && !isDad) return true;
    if (!_levelCompleted.isCompleted() && SavedGame::getInstance().isCharacterLock(_characterID))
        return false;
    if (isDad) return true;
    TickerManager::getInstance().sendCharacterUnlockedTicker(_characterID);
    unlock(feedback);
    GombleEngine::CURRENT_CHARACTER = _characterID;
    return true;
}

void UnlockableCharacter::unlock(bool feedback) {
    mark();
    SavedGame::getInstance().unlockCharacter(_characterID);
    playSoundOnBoard();
    if (feedback) announce(PopupManager::POPUP_CHAR_UNLOCKED, {this});
}

namespace {

struct Feature {
    const char* name;
    void (SavedGame::*setLock)(bool locked);
    void (TickerManager::*sendTicker)();
    const char* popup;
};
constexpr Feature FEATURES[] = {
    {UnlockableSocialElement::BUILD_EDITOR, &SavedGame::setBuildEditor, &TickerManager::sendBuildTicker,
     PopupManager::POPUP_BUILD_UNLOCKED},
    {UnlockableSocialElement::FEATURED_MAP, &SavedGame::setFeaturedMapsLock,
     &TickerManager::sendFeaturedTicker, PopupManager::POPUP_FEATURED_UNLOCKED},
    {UnlockableSocialElement::TOP_WEEKLY, &SavedGame::setTopWeeklyLock, &TickerManager::sendTopWeeklyTicker,
     nullptr},
    {UnlockableSocialElement::CHALLENGE, &SavedGame::setChallengeLock, &TickerManager::sendChallengeTicker,
     PopupManager::POPUP_CHALLENGE_UNLOCKED},
};

}  // namespace

UnlockableSocialElement::UnlockableSocialElement(const Xml& entry)
    : Unlockable(entry), _socialElementName(entry.attribute("socialElementName")) {}

bool UnlockableSocialElement::isUnlock(bool feedback) {
    if (alreadyUnlocked()) return true;
    if (!_levelCompleted.isCompleted()) return false;
    for (const Feature& feature : FEATURES) {
        if (!feedback || _socialElementName != feature.name) continue;
        (TickerManager::getInstance().*feature.sendTicker)();
        if (feature.popup) announce(feature.popup);
    }
    unlock(feedback);
    return true;
}

void UnlockableSocialElement::unlock(bool) {
    mark();
    for (const Feature& feature : FEATURES) {
        if (_socialElementName == feature.name) (SavedGame::getInstance().*feature.setLock)(false);
    }
    playSoundOnBoard();
}
