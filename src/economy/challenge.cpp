#include "economy/challenge.h"

#include "engine/loc_manager.h"

Challenge::Challenge(Terms terms) : _terms(std::move(terms)) {
    if (_terms.storyChapterID <= 0 || _terms.storyLevelID <= 0) return;
    _terms.mapName = LocManager::getInstance().getStringByID(
        "LevelName_" + std::to_string(_terms.storyChapterID) + "-" + std::to_string(_terms.storyLevelID));
}
