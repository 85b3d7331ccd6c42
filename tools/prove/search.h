#pragma once

#include "prove/plan.h"

// Launches over a grid of all aims, with everything else done as in a plan.
std::vector<Flight> launchAll(Playground& playground, Plan plan = {});

// The share of so many launches at random that don't end by themselves.
double endlessShare(Playground& playground, const Plan& plan, uint32_t seed, int launches);

constexpr int GOOD_SLACK = 12;  // pixels: whoever has it needs no more

// The best way to play a level that was found: one that wins, with as many peppers as
// can be, and would also do so with an aim that is a little off.
struct Solution {
    Plan plan;
    Flight flight;
    int slack = 0;     // pixels that the aim may be off to any side, and frames that a hand may be late
    int reaction = 0;  // frames to react in where a hand is needed in flight
    std::vector<std::vector<Point>> around;  // the ways of flights that are as far off as the slack allows
};
Solution solve(Playground& playground, uint32_t seed, int tries);

// The script of a win in which nothing is touched after the launch, or nothing. A level
// without one needs a hand in flight.
std::string winHandsOff(Playground& playground, uint32_t seed, int tries);

// Five places on its way, as far from one another as can be, and caught by the ways around it, too.
std::vector<Point> placesForPeppers(const Solution& solution);
