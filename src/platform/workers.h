#pragma once

#include <functional>

// A few threads for work that would hold up the frames, such as reading pictures.
// A task touches no Object: what it finds goes to the game's thread by Loop::post.
namespace Workers {

void run(std::function<void()> task);
unsigned count();

}  // namespace Workers
