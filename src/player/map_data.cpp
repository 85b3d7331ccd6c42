/*
 * Gives the picked slot a fresh random id and brings lists of ids to the length of the shelf.
 */
#include "player/map_data.h"

#include <limits>
#include <random>

void MapData::saveCustomMapPosition() {
    std::vector<int> ids = customMapPosition;
    if (clickedMapSlotIndex < 1 || clickedMapSlotIndex > int(ids.size())) return;
    newGeneratedLevelID = newId();
    ids[clickedMapSlotIndex - 1] = newGeneratedLevelID;
    customMapPosition = std::move(ids);
}

int MapData::newId() {
    static std::random_device random;
    return std::uniform_int_distribution(LOWEST_ID, std::numeric_limits<int>::max())(random);
}

std::vector<int> MapData::asShelf(std::vector<int> ids) {
    // Three ids become three and fifteen empty slots; of twenty the last two are dropped.
    ids.resize(MAX_PLAYER_MAP, EMPTY);
    return ids;
}
