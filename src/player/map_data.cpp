#include "player/map_data.h"

#include <algorithm>

void MapData::saveCustomMapPosition() {
    std::vector<int> ids = customMapPosition;
    if (clickedMapSlotIndex < 1 || clickedMapSlotIndex > int(ids.size())) return;
    newGeneratedLevelID = std::max(EMPTY, *std::max_element(ids.begin(), ids.end())) + 1;
    ids[clickedMapSlotIndex - 1] = newGeneratedLevelID;
    customMapPosition = std::move(ids);
}

std::vector<int> MapData::asShelf(std::vector<int> ids) {
    ids.resize(MAX_PLAYER_MAP, EMPTY);
    return ids;
}
