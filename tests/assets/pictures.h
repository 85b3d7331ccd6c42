/*
 * Makes the bytes of a PNG for tests, by drawing a filled rectangle and saving it.
 */
#pragma once

#include "platform/pixels.h"
#include "platform/sprite.h"
#include "temporary_folder.h"
#include "turn_until.h"

#include <fstream>
#include <sstream>

// A PNG of one colour, in design pixels.
inline std::string picture(double width, double height, uint32_t colour = 0xFF0000) {
    const auto shape = make<Sprite>();
    shape->graphics().beginFill(colour);
    shape->graphics().drawRect(0, 0, width, height);
    const auto pixels = make<Pixels>(width, height);
    pixels->drawObject(shape.get());
    const TemporaryFolder folder;
    // Pixels are saved to a path here, so the bytes take a detour through a temporary file and are
    // read back in binary.
    pixels->savePng(folder.path + "/picture.png");
    std::ostringstream bytes;
    bytes << std::ifstream(folder.path + "/picture.png", std::ios::binary).rdbuf();
    return bytes.str();
}
