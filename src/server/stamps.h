#pragma once

#include <cstdint>
#include <optional>
#include <string>

// Records that players leave for each other are named after the moment of their writing, in
// milliseconds. Nothing for a name that others have made up.
std::optional<int64_t> readStamp(const std::string& name);
