#pragma once

#include "player/saved_game.h"

// A screen comes up. The first time is remembered in the progress; it is also counted, but only while
// the player has yet to win the first level.
void noteFirstShow(bool (SavedGame::*wasShown)() const, void (SavedGame::*setShown)(bool),
                   const char* metric);
