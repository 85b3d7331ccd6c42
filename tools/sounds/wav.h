// Writes a sound as a WAV file of 16 bits.
#pragma once

#include "sound.h"

#include <filesystem>

void writeWav(const Sound& sound, const std::filesystem::path& file);
