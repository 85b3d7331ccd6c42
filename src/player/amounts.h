#pragma once

#include "player/progress.h"

#include <map>
#include <string>

// What a player has a number of: hearts, energy, charges, bonus levels that wait. Two machines may both
// change them, and both changes count. By name; what isn't there is 0.
using Amounts = std::map<std::string, int>;
std::string nameOfBonusLevel(size_t act, size_t level);

Amounts amountsOf(Progress& progress);
Amounts changesSince(const Amounts& before, const Amounts& now);
// Nothing falls below 0. Names that nobody has are passed over.
void addAmounts(Progress& progress, const Amounts& changes);

// "numHearts 3 numEnergy 5"
std::string textOf(const Amounts& amounts);
Amounts readAmounts(const std::string& text);
