#pragma once

// Makes anew all that belongs to who plays, and not to the machine. Whoever signs in, or plays on alone, finds nothing
// of the player before; what is saved of his progress comes afterwards.
//
// Whatever else remembers something of a player: its line stands here.
void changePlayer();
