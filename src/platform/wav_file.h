#pragma once

#include <span>
#include <string>

// Keeps samples between -1 and 1 in a WAV file of 16 bits; those of several channels stand
// there by turns. False when it can't be written.
bool writeWav(const std::string& path, std::span<const float> samples, int channels, int rate);
