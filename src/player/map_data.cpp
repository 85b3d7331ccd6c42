#include "player/map_data.h"

#include <algorithm>

void MapData::saveCustomMapPosition() {
    std::vector<int> ids = customMapPosition;
    if (clickedMapSlotIndex < 1 || clickedMapSlotIndex > int(ids.size())) return;
    newGeneratedLevelID = freeId(ids);
    ids[clickedMapSlotIndex - 1] = newGeneratedLevelID;
    customMapPosition = std::move(ids);
}

int MapData::freeId(const std::vector<int>& taken) {
    int id = 0;
    while (std::ranges::find(taken, id) != taken.end()) ++id;
    return id;
}

std::vector<int> MapData::asShelf(std::vector<int> ids) {
    ids.resize(MAX_PLAYER_MAP, EMPTY);
    return ids;
}
