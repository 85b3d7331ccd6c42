#pragma once

#include "platform/pixels.h"
#include "platform/textures.h"

#include <compare>
#include <cstdint>
#include <map>
#include <vector>

// The stored pixels behind a picture and its parts.
struct Pixels::Store {
    struct Area {
        int x, y, width, height;
        auto operator<=>(const Area&) const = default;
    };

    Store(int width, int height) : width(width), height(height), pixels(size_t(width) * height) {}

    // Whole stored pixels around what a picture shows.
    Area areaOf(const Pixels& picture) const;
    uint32_t* at(const Area& area) { return &pixels[size_t(area.y) * width + area.x]; }

    const int width, height;
    std::vector<uint32_t> pixels;  // premultiplied 0xAARRGGBB, row by row
    // What has been on the screen. Each part has its own, or what lies beside it would
    // shine through at the edges when it is drawn large.
    std::map<Area, Textures> textures;
};
