#pragma once

#include <algorithm>
#include <cstdint>

// Colours are 0xAARRGGBB. Premultiplied ones hold red, green and blue times the
// opacity, so that pictures can be scaled and mixed without dark edges.

// Two channels, 16 bits apart, times a part of 255, rounded.
inline uint32_t timesPart(uint32_t channels, uint32_t part) {
    const uint32_t product = (channels & 0xff00ff) * part + 0x800080;
    return (product + ((product >> 8) & 0xff00ff)) >> 8 & 0xff00ff;
}

inline uint32_t premultiplied(uint32_t color) {
    const uint32_t alpha = color >> 24;
    return alpha << 24 | timesPart(color, alpha) | timesPart(color >> 8 & 0xff, alpha) << 8;
}

// One premultiplied colour over another.
inline uint32_t blended(uint32_t above, uint32_t below) {
    const uint32_t left = 255 - (above >> 24);
    return above + (timesPart(below, left) | timesPart(below >> 8, left) << 8);
}

inline uint32_t unpremultiplied(uint32_t color) {
    const uint32_t alpha = color >> 24;
    if (alpha == 0 || alpha == 255) return color;
    const auto divided = [&](int shift) {
        return std::min(((color >> shift & 0xff) * 255 + alpha / 2) / alpha, 255u) << shift;
    };
    return alpha << 24 | divided(16) | divided(8) | divided(0);
}
