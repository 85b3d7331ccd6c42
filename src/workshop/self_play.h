#pragma once

#include "workshop/self_player.h"

// What scripts may wait for and where they may press in the level that is played.
SelfPlayer::Game playedLevel();

// The steps that show the game by itself: the solution beside a level's document, if there is one,
// data/build_play.txt in the level editor, or the way of a new player in data/self_play.txt.
std::string playScript(const std::string& level, bool isEditor);

// Plays the script in the running game, and saves its pictures into the folder.
// Returns what the program should end with: 0 when the script came to its end.
int selfPlay(const std::string& script, const std::string& pictureFolder);
