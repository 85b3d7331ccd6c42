// A layer is one simple sound: a wave, how loud it is over time and what is filtered
// out of it. Instruments and effects are a few layers on top of each other.
#pragma once

#include "curve.h"
#include "lines.h"
#include "sound.h"

#include <string>
#include <vector>

struct Layer {
    enum class Wave { TONE, NOISE, PLUCK };

    Wave wave;
    std::vector<float> harmonics;  // of a tone: the level of the first, second, …
    float bright;                  // of a pluck
    Curve pitch;                   // times the played note; in hertz where no note is played
    Curve low, high;               // hertz: what lies above low and below high is filtered out
    float at;                      // seconds until it starts
    float attack, decay, sustain, release;
    float level;
    Curve vibrato;        // in semitones
    float tremolo, rate;  // as a part of the level, times a second
    float bend, ratio;    // how far (in cycles) and how fast a second wave bends the first
    float drive;          // above 0: warm distortion
};

bool isLayer(const Line& line);
Layer readLayer(const Line& line);

// Adds the layer to the samples, which grow as needed. Length 0 means: until it has faded.
void addLayer(const Layer& layer, float frequency, float length, Samples& samples);
