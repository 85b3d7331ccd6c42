#pragma once

#include <string>

// What several screens of the menus do when they come up.

// Their common tune goes on from screen to screen.
void playMenuMusic();
// What hearts are for: once, as soon as the player has some.
void teachHearts();
// What the player chose for the level just played: to the game server, and as news to the friend who
// built it, or to everybody.
void sendRating(const std::string& ownerId);
