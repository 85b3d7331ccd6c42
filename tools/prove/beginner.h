#pragma once

#include "prove/search.h"

#include <cstdint>
#include <vector>

// How fifty people fare who see a level for the first time. They have a way to win in mind, but only find out
// bit by bit what has to be done for it, and do it with an eye and a hand that are a little off: the pull,
// the places, the moments. Each looks where his flight left that way, and corrects what he did last before.
struct Beginners {
    static constexpr int COUNT = 50;
    static constexpr int PATIENCE = 25;  // tries, after which one gives up

    std::vector<int> tries;  // of each until he won; one more than his patience if he never did

    int middle() const;  // of the tries
    int gaveUp() const;
};

Beginners watchBeginners(Playground& playground, const Solution& way);
