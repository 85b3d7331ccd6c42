#pragma once

#include <string>
#include <vector>

// Starts the game unseen, up to its menus, and lists the names in the data that lead
// nowhere: by then every manager and screen can be asked for its actions.
std::vector<std::string> findGameFaults();

// Prints them. Gives the program's result: 1 when there are any.
int checkGame();
