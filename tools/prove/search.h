#pragma once

#include "prove/plan.h"

// Launches over a grid of all aims, once everything stands where a plan leaves it.
std::vector<Flight> launchAll(Playground& playground, Plan plan = {});

// The share of a thousand launches at random that don't end by themselves.
double endlessShare(Playground& playground, const Plan& plan);

// The best way to play a level that was found: one that wins, with as many peppers as
// can be, and would also do so with an aim that is a little off.
struct Solution {
    Plan plan;
    Flight flight;
    int slack = 0;  // pixels that the aim may be off to any side
};
Solution solve(Playground& playground, uint32_t seed, int tries);

// Whether a win was found in which nothing is touched after the launch. A level without
// one needs a hand in flight.
bool isWonHandsOff(Playground& playground, uint32_t seed, int tries);
