// What every part of the synthesiser passes on: samples between -1 and 1.
#pragma once

#include <cstddef>
#include <vector>

constexpr float SAMPLE_RATE = 44100;
constexpr float PI = 3.14159265f;

using Samples = std::vector<float>;

struct Sound {
    std::vector<Samples> channels;  // one for an effect, two for a tune
};
