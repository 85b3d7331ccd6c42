/*
 * Lengthens a stereo buffer to the clock's time in each frame, has the sound channels add
 * themselves to the new part, and writes the whole out on request.
 */
#include "platform/sound_recorder.h"

#include "platform/audio.h"
#include "platform/clock.h"
#include "platform/log.h"
#include "platform/wav_file.h"

namespace {

constexpr double LONGEST = 600'000;  // milliseconds; 200 MB

}  // namespace

void SoundRecorder::onFrame() {
    if (Clock::now() > LONGEST) return;
    const size_t before = _heard.size();
    // Counted from the whole time, not frame by frame, so roundings don't add up. The new samples
    // start at zero, ready to be added to.
    _heard.resize(2 * size_t(Clock::now() * SoundChannel::RATE / 1000 + 0.5));
    for (const Ref<SoundChannel>& channel : SoundChannel::all())
        channel->addTo(std::span(_heard).subspan(before));
}

void SoundRecorder::save(const std::string& path) const {
    const auto cut = std::ranges::count_if(_heard, [](float sample) { return std::abs(sample) > 1; });
    if (cut > 0)
        Log::warn("sound", "too loud together: " + std::to_string(cut) + " samples are cut off in " + path);
    if (!writeWav(path, _heard, 2, SoundChannel::RATE)) Log::warn("sound", "can't write " + path);
}
