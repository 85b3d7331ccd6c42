#pragma once

#include <string>

// Opens a level of data/map in the level editor, or a new one: for who makes the game's own
// levels. To be called once all is loaded.
void openWorkbench(const std::string& level);
