#pragma once

#include "player/tracked.h"

// The best of all wins of one story level, and what the board shows of it.
struct LevelScore {
    static constexpr int SHOWN_MAP = -1;  // as time: launched, never won

    Tracked<int> pepperAmount;
    Tracked<int> time;  // of the fastest win in milliseconds; 0: never launched
    Tracked<int> score;

    // Not in the file: each start works them out anew from the acts and the player's place
    // on the board.
    bool isLocked = true;
    bool isCompleted = false;
    bool isFirstTimeShown = false;
    bool isFirstTimeCompleted = false;

    // The game server has yet to hear of it.
    bool isChanged() const { return pepperAmount.isChanged() || time.isChanged() || score.isChanged(); }

    // After a load: whoever has a result has seen and won the level.
    void updateFirstTimes() {
        if (time > 0 || score > 0 || pepperAmount > 0) isFirstTimeShown = isFirstTimeCompleted = true;
        if (time == SHOWN_MAP) isFirstTimeShown = true;
    }
};
