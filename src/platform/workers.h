#pragma once

#include <functional>

// A few threads for work that would hold up the frames, such as reading pictures.
// A task touches no Object: what it finds goes to the game's thread by Loop::post.
namespace Workers {

void run(std::function<void()> task);
void runSoon(std::function<void()> task);  // before all that wait

// Does so many tasks side by side, this thread too, and returns after the last. Here, not
// beside the game, each one is told of when it is done.
void runTogether(size_t count, const std::function<void(size_t)>& task,
                 const std::function<void(size_t)>& done);

unsigned count();

}  // namespace Workers
