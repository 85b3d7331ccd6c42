#pragma once

#include <string>

// What several screens of the menus do when they come up.

// Their common tune goes on from screen to screen.
void playMenuMusic();
// What hearts are for: once, as soon as the player has some.
void teachHearts();
