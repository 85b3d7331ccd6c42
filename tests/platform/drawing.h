#pragma once

#include "platform/pixels.h"
#include "platform/sprite.h"

#include <gtest/gtest.h>

// A sprite that is one filled rectangle.
inline Ref<Sprite> rectangle(const Rect& rect, uint32_t color, double alpha = 1) {
    auto sprite = make<Sprite>();
    sprite->graphics().beginFill(color, alpha);
    sprite->graphics().drawRect(rect.x, rect.y, rect.width, rect.height);
    return sprite;
}

// 0xAARRGGBB, each channel within a few steps: libraries round in their own ways.
inline void expectColor(const Pixels& picture, Point place, uint32_t expected) {
    const uint32_t color = picture.pixelAt(place.x, place.y);
    for (int shift : {24, 16, 8, 0}) {
        EXPECT_NEAR(int(color >> shift & 0xff), int(expected >> shift & 0xff), 3)
            << std::hex << color << " at " << std::dec << place.x << ", " << place.y;
    }
}
