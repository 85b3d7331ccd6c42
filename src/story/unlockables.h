#pragma once

#include "story/unlockable.h"

class StaffBlocker;

// A level behind a blocker: it opens when that has been paid or staffed, and the player has come that far.
class UnlockableLevel final : public Unlockable {
public:
    explicit UnlockableLevel(const Xml& entry);

    bool isEarned() const override;

    const std::string& blockerID() const { return _blockerID; }
    // What the blocker takes: no more than the player has if that is all there will ever be.
    int requiredHearts() const override;
    int staffMembers() const { return _staffMembers; }  // friends that the blocker wants

private:
    std::string _blockerID;
    int _staffMembers;
};

// An act, by what has been reached in the one before.
class UnlockableAct final : public Unlockable {
public:
    explicit UnlockableAct(const Xml& entry);

    bool isEarned() const override;

    // The last act of the story, and what ends the story.
    bool isLastAct() const { return _isLastAct; }
    bool isLastActComplete() const;
    int finalPeppers() const { return _finalPeppers.amount; }

private:
    bool _isLastAct;
    LevelOf _finalLevel;
    PeppersOf _finalPeppers;
};

// A member of the family.
class UnlockableCharacter final : public Unlockable {
public:
    explicit UnlockableCharacter(const Xml& entry);

    bool isEarned() const override;
    void unlock() override;

    bool isDad() const;  // who is there from the start, and whose ability waits for its lesson
    const std::string& characterID() const { return _characterID; }
    const std::string& tutorialPopupName() const { return _tutorialPopupName; }  // shown after the news

private:
    std::string _characterID;
    std::string _tutorialPopupName;
};

// What players share: the level editor, levels of others, challenges.
class UnlockableSocialElement final : public Unlockable {
public:
    static constexpr const char* BUILD_EDITOR = "BUILD_EDITOR";
    static constexpr const char* FEATURED_MAP = "FEATURED_MAP";
    static constexpr const char* TOP_WEEKLY = "TOP_WEEKLY";
    static constexpr const char* CHALLENGE = "CHALLENGE";

    explicit UnlockableSocialElement(const Xml& entry);

    bool isEarned() const override { return _levelCompleted.isCompleted(); }
    void unlock() override;

    const std::string& socialElementName() const { return _socialElementName; }

private:
    std::string _socialElementName;
};
