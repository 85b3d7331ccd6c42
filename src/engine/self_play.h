#pragma once

#include <string>

// Plays the packaged script data/self_play.txt in the running game and saves its
// pictures into the folder. Returns what the program should end with: 0 when the
// script came to its end.
int selfPlay(const std::string& pictureFolder);
