#pragma once

#include <cstdint>
#include <utility>

// A generator that gives the same numbers for the same seed on every machine.
class Random {
public:
    explicit Random(uint32_t seed) : _state(seed) {}

    double uniform();                // from 0 up to, but never, 1
    int between(int low, int high);  // both ends included
    template <class List>
    void shuffle(List& list) {
        for (int i = int(list.size()) - 1; i > 0; --i) std::swap(list[i], list[between(0, i)]);
    }

    // The shared generator for everything that needs no seed of its own. Give it one by
    // an assignment, and a run repeats another.
    static Random& shared();

private:
    uint64_t next();

    uint64_t _state;
};
