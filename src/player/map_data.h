#pragma once

#include "player/tracked.h"

#include <vector>

// The shelf of levels that the player has built: each slot holds a level's id.
struct MapData {
    static constexpr int MAX_PLAYER_MAP = 18;
    static constexpr int EMPTY = -1;
    // Above the ids of challenges, which stand beside the levels on the game server. An older game counted
    // from 1.
    static constexpr int LOWEST_ID = 1'100'000'000;

    int clickedMapSlotIndex = EMPTY;  // picked last, counted from 1
    int newGeneratedLevelID = EMPTY;  // made by the last saveCustomMapPosition
    Tracked<std::vector<int>> customMapPosition{std::vector<int>(MAX_PLAYER_MAP, EMPTY)};

    // Puts a new id into the picked slot. Without one nothing happens.
    void saveCustomMapPosition();
    // One that was never given before, on any machine: who knows a level by its id must not find another.
    static int newId();
    // Whatever a file or a server says becomes a shelf of the right length.
    static std::vector<int> asShelf(std::vector<int> ids);
};
