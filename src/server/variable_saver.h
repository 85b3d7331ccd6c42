#pragma once

#include "server/server_operations.h"

// Tells the game server what has changed in the player's progress since it was told last.
// What it doesn't take counts as changed again, so that the next save tells it once more.
namespace VariableSaver {

void saveCategories(ServerOperations& packet);

}  // namespace VariableSaver
