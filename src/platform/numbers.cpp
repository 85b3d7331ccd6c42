/*
 * Turns text into numbers and back with charconv, which pays no heed to the locale, and gives the
 * fallback where there is no finite number to read.
 */
#include "platform/numbers.h"

#include <algorithm>
#include <charconv>
#include <limits>

double Numbers::toNumber(std::string_view text, double fallback) {
    text.remove_prefix(std::min(text.find_first_not_of(" \t\r\n"), text.size()));
    if (text.starts_with('+')) text.remove_prefix(1);
    double number = fallback;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && std::isfinite(number) ? number : fallback;
}

int Numbers::toInteger(std::string_view text, int fallback) {
    int whole = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), whole);
    if (error == std::errc() && end == text.data() + text.size()) return whole;
    // What isn't wholly an int goes through a double: "3.9" gives 3, "1e12" is clamped to
    // 2147483647.
    double number = toNumber(text, fallback);
    constexpr double lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();
    return int(std::clamp(number, lowest, highest));
}

std::string Numbers::toText(double number) {
    char buffer[512];
    if (number == 0) return "0";
    auto [end, error] = std::to_chars(buffer, buffer + sizeof buffer, number, std::chars_format::fixed);
    return std::string(buffer, end);
}

int32_t wrapToInt32(double value) {
    if (!std::isfinite(value)) return 0;
    // The remainder fits 64 bits, and the unsigned step then wraps it: 4294967295 gives -1,
    // -4294967295 gives 1.
    double wrapped = std::fmod(std::trunc(value), 4294967296.0);
    return int32_t(uint32_t(int64_t(wrapped)));
}
