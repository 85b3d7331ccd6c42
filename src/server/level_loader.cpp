#include "server/level_loader.h"

#include "social/social_network.h"

LevelLoader& LevelLoader::getInstance() {
    static LevelLoader instance;
    return instance;
}

void LevelLoader::loadCustomLevels(Done) {}

void LevelLoader::saveCustomLevelData(Done, int, const std::string&, const std::string&) {}

void LevelLoader::loadCustomLevelData(Done, int) {}

void LevelLoader::loadFriendsLevelData(Done, int, const std::string&) {}

void LevelLoader::loadFriendsMaps(const std::string&) {}

void LevelLoader::setLevelRating(const std::string&, int, int, Done) {}

bool LevelLoader::isFriendLevelRatable(const std::string&, int) const {
    return false;
}

void LevelLoader::rateLevel(const std::string&, int) {}

void LevelLoader::addTopWeeklydCustomLevel(const CustomLevelData& level) {
    if (!find(_topWeekly, level.ownerID, level.levelID)) _topWeekly.push_back(level);
}

CustomLevelData* LevelLoader::getTopWeeklyLevelData(const std::string& ownerId, int levelId) {
    return find(_topWeekly, ownerId, levelId);
}

bool LevelLoader::isTopWeeklyLevelRatable(const std::string& ownerId, int levelId) {
    const User* player = SocialNetwork::currentPlayer();
    if (player && player->id == ownerId) return false;
    const CustomLevelData* level = getTopWeeklyLevelData(ownerId, levelId);
    return level && level->isRatable;
}

CustomLevelData* LevelLoader::find(Levels& levels, const std::string& ownerId, int levelId) {
    const auto found = std::ranges::find_if(levels, [&](const CustomLevelData& level) {
        return level.levelID == levelId && level.ownerID == ownerId;
    });
    return found == levels.end() ? nullptr : &*found;
}
