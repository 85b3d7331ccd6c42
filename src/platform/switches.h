#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

// What the program is asked for at its start, each switch with the word that follows it.
using Switches = std::map<std::string, std::string>;

// The usage has a line for each: "  --name" and what belongs to it, "[WORD]" where it may be left out.
// Nothing when the words don't keep to that.
std::optional<Switches> readSwitches(const std::string& usage, const std::vector<std::string>& words);
