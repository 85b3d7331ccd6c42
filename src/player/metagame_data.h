#pragma once

#include "player/tracked.h"

#include <array>

// One act: ten levels and their three bonus levels.
struct MetagameData {
    static constexpr std::array<const char*, 3> BONUS_LEVELS = {"bonusLevel1", "bonusLevel2", "bonusLevel3"};

    Tracked<int> actScore;  // the best scores of its levels together
    Tracked<bool> isCompleted;
    std::array<Tracked<bool>, 3> bonusLevelsPlayed;  // true from when it is earned until it is launched
};
