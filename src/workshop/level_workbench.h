#pragma once

#include <string>

// Opens a level of data/map in the level editor, with all pieces and the file tools, for who makes
// the game's own levels. Without a name it is one more level of the player's own: with the locks, and
// the first time with the lesson. To be called once all is loaded.
void openWorkbench(const std::string& level);
