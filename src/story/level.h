#pragma once

#include <string>

// What an act gives for its peppers: a line of data/levelData.xml.
struct Level {
    int requiredAmount = 0;  // peppers of the act
    int levelNumber = 0;
    int percentage = 0;  // of the bonus level's power-ups that are there
    std::string levelName;
};
