#include "economy/challenge.h"

#include "engine/loc_manager.h"

Challenge::Challenge(Terms terms) : _terms(std::move(terms)) {
    if (_terms.storyChapterID <= 0 || _terms.storyLevelID <= 0) return;
    _terms.mapName = LocManager::getInstance().getLevelName(_terms.storyChapterID, _terms.storyLevelID);
}
