#pragma once

#include <string>
#include <vector>

// The names in the packaged data files that lead nowhere, a line each with file and
// place: no such picture, text, sound, animation, action or object. Also pictures
// of which two share a name, and sizes of nothing.
//
// The actions of managers and screens that don't exist at the moment aren't judged:
// ask when the game has started.
std::vector<std::string> findDataFaults();
