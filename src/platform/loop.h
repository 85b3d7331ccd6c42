#pragma once

#include <functional>

// The order in which the game's one thread does its work. A turn runs the answers
// that have come, the ends of sounds and what other threads and earlier calls have
// posted, then timers, tweens and frame listeners.
namespace Loop {

// The callback runs in a later turn, in the order of posting. Safe from any thread.
void post(std::function<void()> callback);

void turn();

// Delivers what has been posted and drops all else that waits: requests, timers, tweens,
// sounds. For tests.
void clear();

}  // namespace Loop
