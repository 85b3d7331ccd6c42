#pragma once

#include "prove/playground.h"

// What can be dragged or turned is a promise to the player: it matters. This is the best way to win that
// leaves one such thing as it stands, a band with both its ends.
struct WayWithout {
    std::string thing;  // and where it stands
    int peppers = 0, slack = 0;
    int tries = 0;  // of a beginner
};

// One for each thing that there is such a way for.
std::vector<WayWithout> waysWithout(Playground& playground, uint32_t seed, int tries);
