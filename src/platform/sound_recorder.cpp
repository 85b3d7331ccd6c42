#include "platform/sound_recorder.h"

#include "platform/audio.h"
#include "platform/clock.h"
#include "platform/log.h"

#include <SDL.h>

void SoundRecorder::onFrame() {
    const size_t before = _heard.size();
    _heard.resize(2 * size_t(Clock::now() * SoundChannel::RATE / 1000 + 0.5));
    for (const Ref<SoundChannel>& channel : SoundChannel::all())
        channel->addTo(std::span(_heard).subspan(before));
}

bool SoundRecorder::save(const std::string& path) const {
    SDL_RWops* file = SDL_RWFromFile(path.c_str(), "wb");
    if (!file) return false;
    constexpr uint32_t FRAME_SIZE = 4;
    const uint32_t size = uint32_t(_heard.size() * 2);
    SDL_RWwrite(file, "RIFF", 4, 1);
    SDL_WriteLE32(file, 36 + size);
    SDL_RWwrite(file, "WAVEfmt ", 8, 1);
    SDL_WriteLE32(file, 16);
    SDL_WriteLE16(file, 1);  // plain samples
    SDL_WriteLE16(file, 2);
    SDL_WriteLE32(file, SoundChannel::RATE);
    SDL_WriteLE32(file, SoundChannel::RATE * FRAME_SIZE);
    SDL_WriteLE16(file, FRAME_SIZE);
    SDL_WriteLE16(file, 16);
    SDL_RWwrite(file, "data", 4, 1);
    SDL_WriteLE32(file, size);
    size_t cut = 0;
    for (const float sample : _heard) {
        cut += std::abs(sample) > 1;
        SDL_WriteLE16(file, uint16_t(int16_t(std::clamp(sample, -1.0f, 1.0f) * 32767)));
    }
    if (cut > 0)
        Log::warn("sound", "too loud together: " + std::to_string(cut) + " samples are cut off in " + path);
    return SDL_RWclose(file) == 0;
}
