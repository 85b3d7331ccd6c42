#pragma once

#include "platform/pixels.h"
#include "platform/textures.h"

#include <algorithm>
#include <compare>
#include <cstdint>
#include <map>
#include <memory>
#include <span>

// The stored pixels behind a picture and its parts.
struct Pixels::Store {
    struct Area {
        int x, y, width, height;
        auto operator<=>(const Area&) const = default;
    };

    // Clear pixels.
    Store(int width, int height) : Store(width, height, memoryFor(size_t(width) * height)) {
        std::ranges::fill(pixels, 0);
    }
    Store(int width, int height, std::shared_ptr<uint32_t[]> memory)
        : width(width),
          height(height),
          pixels(memory.get(), size_t(width) * height),
          _memory(std::move(memory)) {}

    // For pixels that are yet to be written.
    static std::shared_ptr<uint32_t[]> memoryFor(size_t pixels);

    // Whole stored pixels around what a picture shows.
    Area areaOf(const Pixels& picture) const;
    uint32_t* at(const Area& area) { return &pixels[size_t(area.y) * width + area.x]; }

    const int width, height;
    const std::span<uint32_t> pixels;  // premultiplied 0xAARRGGBB, row by row
    // What has been on the screen. Each part has its own, or what lies beside it would
    // shine through at the edges when it is drawn large.
    std::map<Area, Textures> textures;

private:
    std::shared_ptr<uint32_t[]> _memory;
};
