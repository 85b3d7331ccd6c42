#pragma once

#include <cstdint>
#include <optional>
#include <string>

// A 64-bit number that travels as lower-case hexadecimal text: session ids and
// server times.
struct HexLong {
    uint64_t value = 0;

    // Nothing for an empty text; reading stops at the first character that is no
    // digit. Throws when the text has more than 16 characters.
    static std::optional<HexLong> parse(const std::string& text);

    std::string toText() const;
    double toNumber() const { return double(value); }

    bool operator==(const HexLong&) const = default;
};
