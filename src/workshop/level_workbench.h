#pragma once

#include <string>

// Opens a level of data/map in the level editor, with all pieces and the file tools, for who makes
// the game's own levels. Without a name it is a player's first level: with the lesson, and with the
// locks. To be called once all is loaded.
void openWorkbench(const std::string& level);
