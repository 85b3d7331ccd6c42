#pragma once

#include "platform/loop.h"

#include <chrono>
#include <thread>

// For what is done beside the game, by other threads or programs: turns the loop until it is
// so. The limit is wide, as the machine may have much else to do.
template <class Condition>
bool turnUntil(Condition&& condition) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(1);
    while (!condition()) {
        if (std::chrono::steady_clock::now() > end) return false;
        Loop::turn();
        std::this_thread::yield();
    }
    return true;
}
