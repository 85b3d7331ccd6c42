#pragma once

#include "server/journal.h"

// Finds places on the player's shelf for the levels that were built without the game server. Its list of
// levels decides: one that it has heard of may have been refused all the same, or replaced on another machine
// since. Gives the files that are needed no more once the progress that names others is saved.
std::vector<std::string> placeBuiltLevels(std::vector<Journal::Errand> built);
