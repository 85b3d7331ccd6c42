#pragma once

#include "platform/object.h"

// Friends who challenge each other. The engine root has none until challenges exist.
class ChallengeManager : public Object {
public:
    // The current challenge is on a level of the story: which one.
    virtual bool storyLevelChallenge() const = 0;
    virtual int storyChapterID() const = 0;
    virtual int storyLevelID() const = 0;

    virtual void clearChallengedFriendIds() = 0;  // those challenged from the last level
};
