#pragma once

#include "platform/pixels.h"
#include "platform/textures.h"

#include <cstdint>
#include <optional>
#include <vector>

// The stored pixels behind a picture and its parts.
struct Pixels::Store {
    Store(int width, int height) : width(width), height(height), pixels(size_t(width) * height) {}

    SDL_Texture* texture(SDL_Renderer* renderer, int halvings) {
        return textures.get(renderer, {pixels.data(), width, height}, halvings);
    }

    // Whether the picture fades out by itself before it ends.
    bool hasClearEdges();

    const int width, height;
    std::vector<uint32_t> pixels;  // premultiplied 0xAARRGGBB, row by row
    Textures textures;
    std::optional<bool> clearEdges;  // once it was asked for
};
