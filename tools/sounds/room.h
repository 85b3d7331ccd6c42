// The sound of a small kitchen around a dry sound.
#pragma once

#include "sound.h"

#include <array>

class Room {
public:
    // Two rooms of different spread answer differently: one for each ear.
    explicit Room(int spread);

    float answer(float in);

private:
    struct Echo {
        Samples line;
        size_t at = 0;
        float dull = 0;
    };

    std::array<Echo, 8> _walls;
    std::array<Echo, 3> _blur;
};
