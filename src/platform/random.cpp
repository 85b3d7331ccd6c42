/*
 * Moves one 64-bit state on and scrambles it for each draw, and makes fractions and whole numbers
 * from the result.
 */
#include "platform/random.h"

#include <random>

double Random::uniform() {
    // The upper 53 bits fit a double exactly, so the largest result is 1 - 2^-53.
    return double(next() >> 11) * 0x1.0p-53;
}

int Random::between(int low, int high) {
    if (high <= low) return low;
    return low + int(uniform() * (double(high) - low + 1));
}

Random& Random::shared() {
    static Random random{std::random_device{}()};
    return random;
}

// SplitMix64: one addition and three mixing steps.
uint64_t Random::next() {
    uint64_t mixed = (_state += 0x9E3779B97F4A7C15);
    mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
    mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
    return mixed ^ (mixed >> 31);
}
