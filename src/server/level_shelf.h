#pragma once

#include "server/journal.h"

// Finds places on the player's shelf for the levels that were built without the game server. Its list of
// levels decides: one that it has heard of may have been refused all the same, or replaced on another machine
// since.
void placeBuiltLevels(std::vector<Journal::Errand> built);
