/*
 * Splits a text at whitespace into names, and appends a name only if it isn't empty and not there
 * yet.
 */
#include "player/name_list.h"

#include <algorithm>
#include <sstream>

std::vector<std::string> NameList::read(const std::string& list) {
    std::vector<std::string> names;
    std::istringstream text(list);
    for (std::string name; text >> name;) names.push_back(name);
    return names;
}

bool NameList::has(const std::string& list, const std::string& name) {
    // Whole names are compared: "gate_1" isn't found in "gate_1_1".
    return std::ranges::count(read(list), name) > 0;
}

void NameList::add(Tracked<std::string>& list, const std::string& name) {
    if (!name.empty() && !has(list, name)) list = list.value() + (list.value().empty() ? "" : " ") + name;
}
