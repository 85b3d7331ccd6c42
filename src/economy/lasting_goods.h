#pragma once

#include "player/progress.h"

#include <optional>
#include <string>

// What is bought once and had for good: a member of the family, a table of the editor, the way past the heart
// blocker or through the gate of an act, here the one after that many others. Whether that player has it;
// nothing for what can be bought again.
std::optional<bool> hasForGood(const Progress& progress, const std::string& type, int completedActs);
