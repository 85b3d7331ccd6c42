/*
 * Sends each sample through eight looped delays side by side, whose sum then passes three short
 * allpass delays in a row. The delay lines carry over from call to call, so a room serves one
 * channel, with one call per sample in order. The result is the echo alone; the caller adds it to
 * the dry sound.
 */
#include "room.h"

Room::Room(int spread) {
    // Samples; primes, so that echoes don't line up.
    constexpr std::array<int, 8> WALLS = {1009, 1097, 1163, 1229, 1301, 1373, 1447, 1523};
    constexpr std::array<int, 3> BLUR = {547, 379, 137};
    for (size_t i = 0; i < WALLS.size(); i++) _walls[i].line.resize(WALLS[i] + spread);
    for (size_t i = 0; i < BLUR.size(); i++) _blur[i].line.resize(BLUR[i] + spread);
}

float Room::answer(float in) {
    constexpr float HARDNESS = 0.74f, DULLNESS = 0.45f, SPREAD = 0.5f;
    float sum = 0;
    for (Echo& wall : _walls) {
        float& echo = wall.line[wall.at];
        // A running average dulls the echo a little more on each round. HARDNESS below 1 makes it
        // die away.
        wall.dull += (1 - DULLNESS) * (echo - wall.dull);
        sum += echo;
        echo = in + HARDNESS * wall.dull;
        wall.at = (wall.at + 1) % wall.line.size();
    }
    float out = sum / 6;  // echoes of many walls partly cancel out
    for (Echo& blur : _blur) {
        float& echo = blur.line[blur.at];
        const float delayed = echo;
        // The line must take the new value before out is formed from it: together they smear the
        // echo in time without favouring a pitch.
        echo = out + SPREAD * delayed;
        out = delayed - SPREAD * echo;
        blur.at = (blur.at + 1) % blur.line.size();
    }
    return out;
}
