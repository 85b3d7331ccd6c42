#pragma once

#include "prove/playground.h"

#include <cstdint>
#include <vector>

// How fifty people fare who see a level for the first time. None of them knows a solution. Each pulls towards
// where he wants to fly, with a hand that is a little off, looks at the dots of his flight, and corrects; he
// tries what the level lets him touch, and holds on to what has brought him nearer.
struct Beginners {
    static constexpr int COUNT = 50;
    static constexpr int PATIENCE = 25;  // tries, after which one gives up

    std::vector<int> tries;  // of each until he won; one more than his patience if he never did

    int middle() const;  // of the tries
    int gaveUp() const;
};

// Some of them, from number `first` on: so that several processes can share them. It ends early, with those
// who have played, once so many have given up.
Beginners watchBeginners(Playground& playground, int first = 0, int count = Beginners::COUNT,
                         int mostGivenUp = Beginners::COUNT);
