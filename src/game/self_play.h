#pragma once

#include "engine/self_player.h"

// What scripts may wait for and where they may press in the level that is played.
SelfPlayer::Game playedLevel();

// Plays the level as the solution beside its document does, if there is one, or without a
// level the script data/self_play.txt, in the running game, and saves pictures into the folder.
// Returns what the program should end with: 0 when the script came to its end.
// In the level editor it is data/build_play.txt.
int selfPlay(const std::string& level, const std::string& pictureFolder, bool isEditor = false);
