#pragma once

#include "player/level_score.h"
#include "player/map_data.h"
#include "player/metagame_data.h"
#include "player/player_data.h"

#include <algorithm>
#include <map>
#include <string>
#include <vector>

// All records of one player, as the progress file keeps them.
struct Progress {
    static constexpr int CHAPTERS = 4;
    static constexpr int LEVELS = 30;  // of each chapter
    static constexpr int ACTS = 3;     // of each chapter

    PlayerData player;
    AbilityData ability;
    SettingsData settings;
    UnlockData unlock;
    MapData map;
    std::vector<LevelScore> levels = std::vector<LevelScore>(CHAPTERS * LEVELS);  // chapter by chapter
    std::vector<MetagameData> acts = std::vector<MetagameData>(CHAPTERS * ACTS);
    std::map<std::string, std::vector<std::string>> boughtStaff;  // by the blocker that they pass

    int completedActs() const {
        return int(
            std::ranges::count_if(acts, [](const MetagameData& act) { return act.isCompleted.value(); }));
    }
};
