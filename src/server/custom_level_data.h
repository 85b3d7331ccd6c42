#pragma once

#include <string>

// A level that a player built and shared, as lists show it.
struct CustomLevelData {
    int levelID = -1;
    std::string levelName;
    std::string ownerID;  // the player's id in the social network
    unsigned numDownloads = 0;
    unsigned numRating = 0;
    unsigned sumRating = 0;
    bool isRatable = false;  // this player may still rate it
};

// Where the document of a level lies that was built here.
inline std::string levelFile(int levelId) {
    return "editor_" + std::to_string(levelId) + ".xml";
}
