// Where a layer's samples come from before envelope and filters.
#pragma once

#include "sound.h"

#include <cstdint>

// A steady tone mixed from its harmonics. Those above TOP are left out: they
// would only sound harsh, or fold back as wrong notes.
class Tone {
public:
    Tone(const std::vector<float>& harmonics, float highestFrequency);

    // Moves on by one sample; the shift (in cycles) bends the wave's phase.
    float next(float frequency, float shift);

private:
    static constexpr float TOP = 9000;
    static constexpr int SIZE = 2048;

    Samples _cycle;
    float _phase = 0;
};

// Hiss. It starts the same way each time, so that a build gives the same files again.
class Noise {
public:
    float next();

private:
    uint32_t _state = 2463534242u;
};

// A plucked string: one bent cycle that runs round and loses its edges.
class String {
public:
    // Brightness 0 is a finger on nylon, 1 a pick on steel; decay in seconds.
    String(float frequency, float brightness, float decay);

    float next();

private:
    Samples _loop;
    size_t _at = 0;
    float _previous = 0;
    float _damping, _loss;
    float _allpass, _allpassIn = 0, _allpassOut = 0;  // tunes the string between two whole lengths
};
