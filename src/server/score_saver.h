#pragma once

#include "server/server_operations.h"

// The best results on the levels of the story, on the game server: 1 to 120, chapter by
// chapter. A level that the server doesn't take is told again with the next save.
namespace ScoreSaver {

void saveScores(ServerOperations& packet);

}  // namespace ScoreSaver
