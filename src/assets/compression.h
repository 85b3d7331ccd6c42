#pragma once

#include <optional>
#include <string>

// One zlib stream, as the game's packed files hold it.
namespace Compression {

std::string pack(const std::string& bytes);
std::optional<std::string> unpack(const std::string& packed);  // nothing when it is cut or damaged

}  // namespace Compression
