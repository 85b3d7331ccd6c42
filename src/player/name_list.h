#pragma once

#include "player/tracked.h"

#include <string>
#include <vector>

// Names in one text, as the progress keeps them: "mom CHALLENGE gate_1_1". They stay in their order and stand
// there once.
namespace NameList {

std::vector<std::string> read(const std::string& list);
bool has(const std::string& list, const std::string& name);
void add(Tracked<std::string>& list, const std::string& name);

}  // namespace NameList
