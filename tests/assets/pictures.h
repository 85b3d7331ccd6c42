#pragma once

#include "platform/loop.h"
#include "platform/pixels.h"
#include "platform/sprite.h"
#include "temporary_folder.h"

#include <chrono>
#include <fstream>
#include <sstream>
#include <thread>

// A PNG of one colour, in design pixels.
inline std::string picture(double width, double height, uint32_t colour = 0xFF0000) {
    const auto shape = make<Sprite>();
    shape->graphics().beginFill(colour);
    shape->graphics().drawRect(0, 0, width, height);
    const auto pixels = make<Pixels>(width, height);
    pixels->drawObject(shape.get());
    const TemporaryFolder folder;
    pixels->savePng(folder.path + "/picture.png");
    std::ostringstream bytes;
    bytes << std::ifstream(folder.path + "/picture.png", std::ios::binary).rdbuf();
    return bytes.str();
}

// Pictures are read on other threads: turns until it is so, or for ten seconds.
template <class Condition>
bool turnUntil(Condition&& condition) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    while (!condition() && std::chrono::steady_clock::now() < end) {
        Loop::turn();
        std::this_thread::yield();
    }
    return condition();
}
