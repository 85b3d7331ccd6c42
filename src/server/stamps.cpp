#include "server/stamps.h"

namespace {

constexpr size_t MOST_DIGITS = 16;  // of a whole number that a double keeps

}  // namespace

std::optional<int64_t> readStamp(const std::string& name) {
    const bool isNumber = !name.empty() && name.find_first_not_of("0123456789") == name.npos;
    if (!isNumber || name.size() > MOST_DIGITS) return {};
    return std::stoll(name);
}
