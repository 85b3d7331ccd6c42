/*
 * Holds the rules for levels, acts, characters and social elements, each deciding from the saved
 * game whether it is earned. Characters and social elements also write their opening back there,
 * because the flag in the base class lasts only as long as the rule object.
 */
#include "story/unlockables.h"

#include "economy/helping_hand.h"
#include "economy/monetization_library.h"
#include "engine/gomble_engine.h"
#include "player/saved_game.h"

UnlockableLevel::UnlockableLevel(const Xml& entry)
    : Unlockable(entry),
      _blockerID(entry.attribute("blockerID")),
      _staffMembers(entry.child("Requirements").integer("staffMembers")) {}

bool UnlockableLevel::isEarned() const {
    // A rule that names no level has chapter 0 and level 0; isNamed() skips the check then, and
    // the saved game alone decides.
    if (_levelCompleted.isNamed() && !_levelCompleted.isCompleted()) return false;
    return SavedGame::getInstance().isLevelUnlocked(chapterID(), levelID());
}

int UnlockableLevel::requiredHearts() const {
    const int price = Unlockable::requiredHearts(), hearts = SavedGame::getInstance().getHearts();
    // For a price of 10, a player with 7 hearts who needs the helping hand pays 7; without that
    // need the price stays 10. With 12 hearts it is 10 in either case.
    return hearts < price && needsHelpingHand(MonetizationLibrary::HEART_BLOCKER_UNLOCK) ? hearts : price;
}

UnlockableAct::UnlockableAct(const Xml& entry)
    : Unlockable(entry), _isLastAct(entry.attribute("isFinalAct") == "true") {
    // Other acts keep zeros in the final requirements, so isLastActComplete() has meaning only for
    // the last act.
    if (!_isLastAct) return;
    _finalLevel = levelOf(entry.child("Requirements").child("finalLevelCompleted"));
    _finalPeppers = peppersOf(entry.child("Requirements").child("finalPeppersCollected"));
}

bool UnlockableAct::isEarned() const {
    // An act already recorded as completed is enough by itself; otherwise both the level and the
    // peppers are needed.
    return SavedGame::getInstance().isActCompleted(_peppersCollected.chapter, _peppersCollected.act) ||
           (_levelCompleted.isCompleted() && _peppersCollected.areCollected());
}

bool UnlockableAct::isLastActComplete() const {
    return _finalLevel.isCompleted() && _finalPeppers.areCollected();
}

UnlockableCharacter::UnlockableCharacter(const Xml& entry)
    : Unlockable(entry),
      _characterID(entry.attribute("characterID")),
      _tutorialPopupName(entry.text("Tutorial")) {}

bool UnlockableCharacter::isDad() const {
    return _characterID == GombleEngine::CHARACTER_NAME_DAD;
}

bool UnlockableCharacter::isEarned() const {
    // The saved game's lock counts too, so a character released there is open even before the
    // level is won.
    return _levelCompleted.isCompleted() || !SavedGame::getInstance().isCharacterLock(_characterID);
}

void UnlockableCharacter::unlock() {
    Unlockable::unlock();
    SavedGame::getInstance().unlockCharacter(_characterID);
}

UnlockableSocialElement::UnlockableSocialElement(const Xml& entry)
    : Unlockable(entry), _socialElementName(entry.attribute("socialElementName")) {}

void UnlockableSocialElement::unlock() {
    struct Feature {
        const char* name;
        void (SavedGame::*setLock)(bool locked);
    };
    static constexpr Feature FEATURES[] = {{BUILD_EDITOR, &SavedGame::setBuildEditor},
                                           {FEATURED_MAP, &SavedGame::setFeaturedMapsLock},
                                           {TOP_WEEKLY, &SavedGame::setTopWeeklyLock},
                                           {CHALLENGE, &SavedGame::setChallengeLock}};
    Unlockable::unlock();
    // The setters take whether the feature is locked, so false opens it. A name not in the table
    // gets only the base flag.
    for (const Feature& feature : FEATURES) {
        if (_socialElementName == feature.name) (SavedGame::getInstance().*feature.setLock)(false);
    }
}
