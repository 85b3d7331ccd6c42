/*
 * Reads one unlock rule from its XML entry and checks its level and pepper requirements against
 * the saved game. The constructor keeps only the numbers; progress is looked up afresh at each
 * question, so a rule needs no notice when the player gets further.
 */
#include "story/unlockable.h"

#include "platform/numbers.h"
#include "player/saved_game.h"

namespace {

int number(const Xml& element, const char* attribute) {
    return Numbers::toInteger(element.attribute(attribute));
}

}  // namespace

bool Unlockable::LevelOf::isCompleted() const {
    const LevelScore* level = SavedGame::getInstance().getLevelScore(chapter, this->level);
    return level && level->isCompleted;
}

// The bound is inclusive: 12 peppers meet an amount of 12.
bool Unlockable::PeppersOf::areCollected() const {
    return SavedGame::getInstance().getPeppersPerAct(chapter, act) >= amount;
}

// The chapter is an attribute, the level the element's text: chapterID 2 with text 5 gives chapter
// 2, level 5.
Unlockable::LevelOf Unlockable::levelOf(const Xml& requirement) {
    return {.chapter = number(requirement, "chapterID"), .level = Numbers::toInteger(requirement.text())};
}

Unlockable::PeppersOf Unlockable::peppersOf(const Xml& requirement) {
    return {.chapter = number(requirement, "chapterID"),
            .act = number(requirement, "actID"),
            .amount = Numbers::toInteger(requirement.text())};
}

Unlockable::Unlockable(const Xml& entry)
    : _chapterID(number(entry, "chapterID")),
      _actID(number(entry, "actID")),
      _levelID(number(entry, "levelID")),
      _textID(entry.text("textID")) {
    const Xml requirements = entry.child("Requirements");
    _levelCompleted = levelOf(requirements.child("levelCompleted"));
    _peppersCollected = peppersOf(requirements.child("peppersCollected"));
    _requiredHearts = requirements.integer("hearts");
}
