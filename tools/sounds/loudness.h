// Brings sounds to a comparable loudness, so that nobody reaches for the volume.
#pragma once

#include "sound.h"

float peak(const Sound& sound);

// What the ear takes for loudness: the strongest tenth of a second, deep tones counting less.
float loudness(const Sound& sound);

// Scales the sound to the wanted loudness, with its highest peaks rounded off.
void bringTo(float wanted, Sound& sound);
