#pragma once

#include <string>

// Lets an animation act on the game: some of the events that its steps send hide the
// character, fire a cannon or end an act. All others do nothing here.
void HandleSpecialEvent(const std::string& name);
