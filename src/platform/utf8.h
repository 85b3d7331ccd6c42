#pragma once

#include <cstdint>
#include <string>

// Lengths and places in UTF-8 texts, counted in characters.
namespace Utf8 {

inline bool isInside(char byte) {
    return (byte & 0xc0) == 0x80;
}

inline int length(const std::string& text) {
    int count = 0;
    for (char byte : text) count += !isInside(byte);
    return count;
}

// Where the character after so many others begins.
inline size_t offset(const std::string& text, int characters, size_t from = 0) {
    while (characters-- > 0 && from < text.size()) {
        do ++from;
        while (from < text.size() && isInside(text[from]));
    }
    return from;
}

// The code of the character that begins there.
inline uint32_t character(const std::string& text, size_t at) {
    const uint8_t first = text[at];
    uint32_t code = first < 0x80   ? first
                    : first < 0xe0 ? first & 0x1f
                    : first < 0xf0 ? first & 0x0f
                                   : first & 0x07;
    while (++at < text.size() && isInside(text[at])) code = code << 6 | (text[at] & 0x3f);
    return code;
}

// The character with that code.
inline std::string fromCode(uint32_t code) {
    if (code < 0x80) return {char(code)};
    if (code < 0x800) return {char(0xc0 | code >> 6), char(0x80 | (code & 0x3f))};
    if (code < 0x10000) {
        return {char(0xe0 | code >> 12), char(0x80 | (code >> 6 & 0x3f)), char(0x80 | (code & 0x3f))};
    }
    return {char(0xf0 | (code >> 18 & 0x07)), char(0x80 | (code >> 12 & 0x3f)),
            char(0x80 | (code >> 6 & 0x3f)), char(0x80 | (code & 0x3f))};
}

}  // namespace Utf8
