#pragma once

#include "platform/geometry.h"

#include <cstdint>
#include <string>

// A busy moment of the game: pictures that move, turn and shine through, some of
// them behind masks, texts of which a few change, and bands that are drawn anew.
// Everything follows from the number of the frame. Lengths are design pixels.
namespace Scene {

constexpr int WIDTH = 1024, HEIGHT = 768;

constexpr int PICTURES = 300, KINDS = 8;
constexpr double PICTURE_SIZE = 64;
struct Place {
    double x, y, degrees, alpha;  // of the picture's middle
};
Place picture(int index, int frame);

// The first pictures are seen through masks, some behind each.
constexpr int MASKS = 5, BEHIND_MASK = 4;
Rect mask(int index);

constexpr int TEXTS = 30, CHANGING_TEXTS = 5;
constexpr int TEXT_SIZE = 20;
constexpr uint32_t TEXT_COLOR = 0x402010;
std::string text(int index, int frame);
Point textPlace(int index);

// A band hangs between two ends on one height and is bent by its middle.
constexpr int BANDS = 10;
constexpr double BAND_LENGTH = 120, BAND_THICKNESS = 8;
constexpr uint32_t BAND_COLOR = 0xc03828;
struct Band {
    Point end, middle;  // the middle counts from the end
};
Band band(int index, int frame);

}  // namespace Scene
