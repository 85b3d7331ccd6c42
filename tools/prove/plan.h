#pragma once

#include "platform/random.h"
#include "prove/playground.h"

#include <string>

// What a player does in one try: puts things in place, aims and launches, and may go on
// moving things during the flight. Times are frames.
struct Plan {
    struct Drag {
        size_t which;  // of the level's movables
        double place;
        int frame;  // after the launch; below 0: before the aim
    };

    Point aim;         // from the entrance to where the pointer lets go, pixels
    int patience = 0;  // before the launch, where something moves by itself
    std::vector<Drag> drags;

    // As the game plays it by itself.
    std::string script(const std::vector<Movable>& movables) const;
};

// Makes plans up, and others like them.
class Planner {
public:
    static constexpr int LONGEST_WAIT = 240;  // frames: what moves by itself has been everywhere by then

    Planner(const Playground& playground, uint32_t seed) : _playground(playground), _random(seed) {}

    Plan invent();
    Plan vary(Plan plan);

private:
    Plan::Drag anyDrag();
    double near(double value, double spread);

    const Playground& _playground;
    Random _random;
};
