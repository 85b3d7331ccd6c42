/*
 * Makes raw samples in three ways: by reading a prepared cycle at any speed, by shifting the bits
 * of an integer, and by running a short loop of samples back into itself. Each object keeps its
 * state between calls of next(), and each call moves it on by exactly one sample.
 */
#include "oscillator.h"

#include <algorithm>
#include <cmath>

Tone::Tone(const std::vector<float>& harmonics, float highestFrequency) : _cycle(SIZE + 1) {
    for (size_t harmonic = 1; harmonic <= harmonics.size(); harmonic++) {
        // The first harmonic stays however high the note is. At 2000 Hz the fourth (8000) still
        // fits under TOP, and the fifth (10000) ends the loop.
        if (harmonic > 1 && static_cast<float>(harmonic) * highestFrequency > TOP) break;
        const float step = 2 * PI * static_cast<float>(harmonic) / SIZE;
        // One entry more than SIZE: it repeats the start of the cycle, so that next() can read
        // index + 1 at the last index.
        for (int i = 0; i <= SIZE; i++) {
            _cycle[i] += harmonics[harmonic - 1] * std::sin(step * static_cast<float>(i));
        }
    }
}

float Tone::next(float frequency, float shift) {
    _phase += frequency / SAMPLE_RATE;
    _phase -= std::floor(_phase);
    float phase = _phase + shift;
    // floor also brings a negative shift back into the cycle. A tiny negative phase can round up
    // to exactly 1, which is why the index below is capped.
    phase -= std::floor(phase);

    const float place = phase * SIZE;
    const int index = std::min(static_cast<int>(place), SIZE - 1);
    const float rest = place - static_cast<float>(index);
    return _cycle[index] + (_cycle[index + 1] - _cycle[index]) * rest;
}

// Xorshift: a state other than zero never becomes zero, and zero would stay zero. Dividing by 2^31
// and taking 1 away maps the state to -1 to 1.
float Noise::next() {
    _state ^= _state << 13;
    _state ^= _state >> 17;
    _state ^= _state << 5;
    return static_cast<float>(_state) / 2147483648.0f - 1;
}

String::String(float frequency, float brightness, float decay) : _damping(0.5f - 0.42f * brightness) {
    // The averaging below delays by _damping samples; the allpass adds the part of a sample that is left.
    const float length = SAMPLE_RATE / frequency - _damping;
    // Taking 0.2 off first keeps the rest between 0.2 and 1.2, and so the allpass factor between
    // about 0.67 and -0.09, well away from 1. At 441 Hz and brightness 0.5, length is 99.71, whole
    // 99 and rest 0.71.
    const float whole = std::floor(length - 0.2f);
    const float rest = length - whole;
    _allpass = (1 - rest) / (1 + rest);
    // The loss of one round: after frequency * decay rounds, which is decay seconds, a thousandth
    // is left.
    _loss = std::pow(10.0f, -3 / (frequency * decay));

    constexpr float PICK = 0.22f;  // where along the string it is plucked
    _loop.resize(static_cast<size_t>(whole));
    float sum = 0;
    for (size_t i = 0; i < _loop.size(); i++) {
        const float place = static_cast<float>(i) / whole;
        const float bend = place < PICK ? place / PICK : (1 - place) / (1 - PICK);
        const float edge = place < PICK ? 1.0f : -PICK / (1 - PICK);
        _loop[i] = (1 - brightness) * (2 * bend - 1) + brightness * edge;
        sum += _loop[i];
    }
    // The averaging doesn't weaken a constant offset, so it would outlast the tone; it is taken
    // out here.
    for (float& sample : _loop) sample -= sum / whole;
}

float String::next() {
    const float sample = _loop[_at];
    const float average = _loss * ((1 - _damping) * sample + _damping * _previous);
    _previous = sample;
    // Needs the input and output of the sample before, so _allpassIn may change only after this
    // line.
    _allpassOut = _allpass * (average - _allpassOut) + _allpassIn;
    _allpassIn = average;
    _loop[_at] = _allpassOut;
    _at = (_at + 1) % _loop.size();
    return sample;
}
