#pragma once

// Makes anew what comes again with each sign-in, also that of the same player: from his progress, or from his
// friends.
void beginSession();

// Forgets what only the game remembers of who has played. Whoever plays on with another progress finds
// nothing of it.
//
// Whatever else remembers something of a player: its line stands here.
void changePlayer();
