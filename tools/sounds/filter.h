// Takes what lies above (or below) a frequency out of a sound, 12 dB an octave.
#pragma once

#include "sound.h"

#include <algorithm>
#include <cmath>

class Filter {
public:
    // Can be called again in the middle of a sound, as the state stays. The cap keeps the tangent
    // away from half the sample rate, where it has no bound.
    void tune(float frequency) {
        const float g = std::tan(PI * std::min(frequency, 0.45f * SAMPLE_RATE) / SAMPLE_RATE);
        _a1 = 1 / (1 + g * (g + WIDTH));
        _a2 = g * _a1;
        _a3 = g * _a2;
    }

    // Call either this or high once a sample: both move the state on.
    float low(float in) {
        step(in);
        return _low;
    }

    float high(float in) {
        step(in);
        return in - WIDTH * _band - _low;
    }

private:
    static constexpr float WIDTH = 1.41421356f;  // no resonance

    void step(float in) {
        const float rest = in - _state2;
        _band = _a1 * _state1 + _a2 * rest;
        _low = _state2 + _a2 * _state1 + _a3 * rest;
        // The states carry over to the next sample, so they change only after both outputs are
        // worked out.
        _state1 = 2 * _band - _state1;
        _state2 = 2 * _low - _state2;
    }

    float _a1 = 0, _a2 = 0, _a3 = 0;
    float _state1 = 0, _state2 = 0, _band = 0, _low = 0;
};
