#pragma once

#include "engine/action_target.h"
#include "platform/object.h"
#include "platform/xml.h"

#include <string>

// One rule of what opens when. To ask may unlock: what a rule requires is looked at
// when somebody wants to know. With feedback the player is told.
class Unlockable : public Object {
public:
    explicit Unlockable(const Xml& entry);

    virtual bool isUnlock(bool feedback);
    virtual void unlock(bool feedback);
    bool alreadyUnlocked() const { return _alreadyUnlock; }

    int chapterID() const { return _chapterID; }
    int actID() const { return _actID; }
    int levelID() const { return _levelID; }  // within the chapter
    const std::string& textID() const { return _textID; }

    // 0 where nothing is required.
    virtual int requiredLevelIDCompleted() const { return _levelCompleted.level; }
    int chapterIDOfCompletedLevel() const { return _levelCompleted.chapter; }
    virtual int requiredHearts() const { return _requiredHearts; }
    int requiredPeppersCollected() const { return _peppersCollected.amount; }
    int requiredPeppersCollected_ActID() const { return _peppersCollected.act; }
    int requiredPeppersCollected_ChapterID() const { return _peppersCollected.chapter; }

protected:
    struct LevelOf {
        int chapter = 0, level = 0;
        bool isNamed() const { return chapter > 0 && level > 0; }
        bool isCompleted() const;
    };
    struct PeppersOf {
        int chapter = 0, act = 0, amount = 0;
        bool areCollected() const;
    };
    static LevelOf levelOf(const Xml& requirement);
    static PeppersOf peppersOf(const Xml& requirement);

    void mark() { _alreadyUnlock = true; }
    static void playSoundOnBoard();  // while the player looks at it
    static void announce(const char* popup, const ActionArgs& args = {});

    int _chapterID = 0;
    LevelOf _levelCompleted;
    PeppersOf _peppersCollected;

private:
    int _actID = 0;
    int _levelID = 0;
    std::string _textID;
    int _requiredHearts = 0;
    bool _alreadyUnlock = false;
};
