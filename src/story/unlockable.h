#pragma once

#include "platform/object.h"
#include "platform/xml.h"

#include <string>

// One rule of what opens when. To ask changes nothing; UnlockManager::updateUnlockables opens what has been
// earned.
class Unlockable : public Object {
public:
    explicit Unlockable(const Xml& entry);

    // Everything that it requires is there.
    virtual bool isEarned() const { return false; }
    bool isUnlock() const { return _alreadyUnlock || isEarned(); }
    virtual void unlock() { _alreadyUnlock = true; }  // for good, also in the progress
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
