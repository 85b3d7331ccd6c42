/*
 * Builds the whole file in memory, a header of 44 bytes and then the samples, and writes it in one
 * go.
 */
#include "platform/wav_file.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <fstream>

namespace {

void append(std::string& bytes, uint32_t value, int count) {
    for (int i = 0; i < count; ++i) bytes += char(value >> (8 * i) & 0xff);
}

}  // namespace

bool writeWav(const std::string& path, std::span<const float> samples, int channels, int rate) {
    const uint32_t size = uint32_t(samples.size() * 2), frameSize = uint32_t(channels) * 2;
    std::string bytes = "RIFF";
    append(bytes, 36 + size, 4);
    bytes += "WAVEfmt ";
    append(bytes, 16, 4);
    append(bytes, 1, 2);  // plain samples
    append(bytes, uint32_t(channels), 2);
    append(bytes, uint32_t(rate), 4);
    append(bytes, uint32_t(rate) * frameSize, 4);
    append(bytes, frameSize, 2);
    append(bytes, 16, 2);
    bytes += "data";
    append(bytes, size, 4);
    // Both ends are symmetrical: -1 becomes -32767, whose low two bytes are stored as 01 80.
    for (const float sample : samples)
        append(bytes, uint32_t(std::lround(std::clamp(sample, -1.0f, 1.0f) * 32767)), 2);

    std::ofstream file(path, std::ios::binary);
    file.write(bytes.data(), std::streamsize(bytes.size()));
    // Closed before the test, so that a failure to write out the last bytes counts too.
    file.close();
    return bool(file);
}
