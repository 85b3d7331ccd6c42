#pragma once

#include "engine/gomble_engine.h"

#include <algorithm>
#include <string>

// The members of the family by their names, in the order in which they come to help.
inline constexpr const char* FAMILY[] = {
    GombleEngine::CHARACTER_NAME_DAD, GombleEngine::CHARACTER_NAME_MOM,  GombleEngine::CHARACTER_NAME_GPOP,
    GombleEngine::CHARACTER_NAME_SIS, GombleEngine::CHARACTER_NAME_BROS,
};

// From 1; 0 for anybody else.
inline int familyPosition(const std::string& name) {
    const auto found = std::find(std::begin(FAMILY), std::end(FAMILY), name);
    return found == std::end(FAMILY) ? 0 : int(found - std::begin(FAMILY)) + 1;
}
