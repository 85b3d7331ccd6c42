/*
 * Builds a whole WAV file in memory, the header first and then the samples of all channels by
 * turns, and writes it in one go. The sizes in the header are worked out beforehand from the first
 * channel, so the other channels must be as long. A failed write ends in an exception.
 */
#include "wav.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <fstream>
#include <stdexcept>
#include <string>

namespace {

// Puts the lowest byte first, as WAV wants it, whatever the machine's own order: 0x1234 in 2 bytes
// becomes 34 12.
void append(std::string& bytes, uint32_t value, int count) {
    for (int i = 0; i < count; i++) bytes += static_cast<char>(value >> (8 * i) & 0xff);
}

}  // namespace

void writeWav(const Sound& sound, const std::filesystem::path& file) {
    const auto channels = static_cast<uint32_t>(sound.channels.size());
    const size_t length = sound.channels[0].size();
    const auto rate = static_cast<uint32_t>(SAMPLE_RATE);
    const auto size = static_cast<uint32_t>(length * channels * 2);

    std::string bytes = "RIFF";
    // Counts what follows this field: 36 more bytes of header and the samples.
    append(bytes, 36 + size, 4);
    bytes += "WAVEfmt ";
    append(bytes, 16, 4);
    append(bytes, 1, 2);  // plain samples
    append(bytes, channels, 2);
    append(bytes, rate, 4);
    append(bytes, rate * channels * 2, 4);
    append(bytes, channels * 2, 2);
    append(bytes, 16, 2);
    bytes += "data";
    append(bytes, size, 4);
    for (size_t i = 0; i < length; i++) {
        for (const Samples& channel : sound.channels) {
            const float sample = std::clamp(channel[i], -1.0f, 1.0f);
            // The two low bytes of the converted number are its 16-bit two's complement: -1
            // becomes -32767, written as 01 80. Clamping first keeps loud samples from wrapping
            // round to the other sign.
            append(bytes, static_cast<uint32_t>(std::lround(sample * 32767)), 2);
        }
    }

    std::ofstream stream(file, std::ios::binary);
    stream.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    // Closing flushes the buffer, so the check below also catches an error that shows only then.
    stream.close();
    if (!stream) throw std::runtime_error("cannot write " + file.string());
}
