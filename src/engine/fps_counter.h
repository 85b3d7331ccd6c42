#pragma once

// For developers: the frame rate, the memory in use and what the steps of a frame
// cost, written over the game. Unless data/settings.xml turns it on, it does nothing.
namespace FpsCounter {

void update();  // once a frame

void start(const char* step);
void end(const char* step, int line);
template <class Work>
void measure(const char* step, int line, Work work) {
    start(step);
    work();
    end(step, line);
}

}  // namespace FpsCounter
