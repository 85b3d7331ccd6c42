#pragma once

#include <string>

// The path as the packaged game's files are asked for: below the engine's data
// path, unless it is there already.
std::string withDataPath(const std::string& path);
