// Brings sounds to a comparable loudness, so that nobody reaches for the volume.
#pragma once

#include "sound.h"

float peak(const Sound& sound);

// What the ear takes for loudness. Of an effect: its strongest tenth of a second.
float loudness(const Sound& sound);
float averageLoudness(const Sound& sound);

// Scales a sound that is now so loud to the wanted loudness, with its highest peaks rounded off.
void bringTo(float wanted, float now, Sound& sound);
