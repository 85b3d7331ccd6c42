#include "loudness.h"

#include "filter.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

// Peaks are rounded off from the knee on and never get to the top: several sounds play at once.
constexpr float KNEE = 0.32f, TOP = 0.52f;
constexpr float HIGHEST_PEAK = 0.85f;  // before that: more would be heard as grit

float rounded(float sample) {
    const float over = std::abs(sample) - KNEE;
    return over <= 0 ? sample : std::copysign(KNEE + (TOP - KNEE) * std::tanh(over / (TOP - KNEE)), sample);
}

// Of each tenth of a second, as the ear takes it: deep tones count less.
std::vector<float> energies(const Sound& sound) {
    constexpr size_t WINDOW = static_cast<size_t>(SAMPLE_RATE / 10);
    std::vector<float> windows(sound.channels[0].size() / WINDOW + 1);
    for (const Samples& channel : sound.channels) {
        Filter ear;
        ear.tune(250);
        for (size_t i = 0; i < channel.size(); i++) {
            const float heard = ear.high(channel[i]);
            windows[i / WINDOW] += heard * heard / static_cast<float>(WINDOW * sound.channels.size());
        }
    }
    return windows;
}

}  // namespace

float peak(const Sound& sound) {
    float highest = 0;
    for (const Samples& channel : sound.channels) {
        for (float sample : channel) highest = std::max(highest, std::abs(sample));
    }
    return highest;
}

float loudness(const Sound& sound) {
    return std::sqrt(std::ranges::max(energies(sound)));
}

float averageLoudness(const Sound& sound) {
    const std::vector<float> all = energies(sound);
    return std::sqrt(std::accumulate(all.begin(), all.end(), 0.0f) / static_cast<float>(all.size()));
}

void bringTo(float wanted, float now, Sound& sound) {
    const float highest = peak(sound);
    if (now == 0 || highest == 0) return;
    const float scale = std::min(wanted / now, HIGHEST_PEAK / highest);
    for (Samples& channel : sound.channels) {
        for (float& sample : channel) sample = rounded(scale * sample);
    }
}
