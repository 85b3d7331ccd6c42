#pragma once

#include <string>

// Animations act on the level that runs: a step of a cannon fires the character.
// Other events are nothing to it.
void HandleSpecialEvent(const std::string& name);
