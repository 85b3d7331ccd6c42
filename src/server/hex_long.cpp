#include "server/hex_long.h"

#include <charconv>
#include <stdexcept>

namespace {

constexpr size_t MAXIMUM_DIGITS = 16;
constexpr size_t HALF = 8;  // digits

uint64_t readHalf(const std::string& digits) {
    uint64_t value = 0;
    std::from_chars(digits.data(), digits.data() + digits.size(), value, 16);
    return value;
}

}  // namespace

std::optional<HexLong> HexLong::parse(const std::string& text) {
    if (text.empty()) return {};
    if (text.size() > MAXIMUM_DIGITS) {
        throw std::runtime_error("Trying to parse a hex value that is too long:" + text);
    }
    const size_t high = text.size() - std::min(text.size(), HALF);
    return HexLong{readHalf(text.substr(0, high)) << 32 | readHalf(text.substr(high))};
}

std::string HexLong::toText() const {
    char digits[MAXIMUM_DIGITS];
    return {digits, std::to_chars(digits, digits + MAXIMUM_DIGITS, value, 16).ptr};
}
