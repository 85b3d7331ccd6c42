#include "platform/audio.h"

#include "platform/clock.h"
#include "platform/files.h"
#include "platform/log.h"
#include "platform/loop.h"
#include "platform/workers.h"

#include <SDL.h>
#include <SDL_mixer.h>

namespace {

constexpr int CHANNELS = 32;                        // that may play at once; as many may fade away
constexpr int TUNE_FADES = 250, EFFECT_FADES = 40;  // milliseconds

double sGlobalVolume = 1;

std::vector<Ref<SoundChannel>>& playing() {
    static std::vector<Ref<SoundChannel>> channels;
    return channels;
}

// Opening a device where there is none makes ALSA write a page about it.
bool openMixer() {
    return SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && SDL_GetNumAudioDevices(false) != 0 &&
           Mix_OpenAudio(SoundChannel::RATE, AUDIO_S16SYS, 2, 1024) == 0;
}

// Without a device SDL's stand-in takes the sounds, in their own time and unheard.
void openDevice() {
    static bool sOpened = false;
    if (std::exchange(sOpened, true)) return;
    Mix_Init(MIX_INIT_OGG);
    SDL_ClearError();
    if (!openMixer()) {
        const std::string reason = SDL_GetError();
        Log::warn("sound", "nothing will be heard: " + (reason.empty() ? "there is no device" : reason));
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);
        openMixer();
    }
    Mix_AllocateChannels(2 * CHANNELS);
    // SDL picks its converters at the first conversion. Left to the threads that decode,
    // one of them would now and then find them half picked and lose its sound.
    SDL_AudioCVT first;
    SDL_BuildAudioCVT(&first, AUDIO_S16SYS, 1, 44100, AUDIO_F32SYS, 2, 44100);
}

struct Format {
    int rate = 0, channels = 0;
    uint16_t samples = 0;

    Format() { Mix_QuerySpec(&rate, &samples, &channels); }
    double bytesPerMillisecond() const { return rate / 1000.0 * frameSize(); }
    int frameSize() const { return channels * SDL_AUDIO_BITSIZE(samples) / 8; }
};

// SDL divides by what the head of a WAV file says.
bool hasSaneHead(const std::string& bytes) {
    if (!bytes.starts_with("RIFF")) return true;
    const size_t format = bytes.find("fmt ");
    if (format == std::string::npos || bytes.size() < format + 24) return false;
    const auto number = [&](size_t at, int length) {
        uint32_t value = 0;
        for (int i = length; i-- > 0;) value = value << 8 | uint8_t(bytes[format + at + size_t(i)]);
        return value;
    };
    const uint32_t channels = number(10, 2), rate = number(12, 4);
    return channels >= 1 && channels <= 8 && rate >= 1000 && rate <= 400'000;
}

// Straight from the file: a tune is as large as all pictures of a screen, and would be in memory twice.
std::shared_ptr<Mix_Chunk> read(const std::string& path, std::string& error) {
    if (!Files::exists(path)) {
        error = Files::readNow(path).error;
        return nullptr;
    }
    const std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)> file(
        SDL_RWFromFile((Files::dataFolder() + "/" + path).c_str(), "rb"), SDL_RWclose);
    std::string head(4096, 0);
    if (file) head.resize(SDL_RWread(file.get(), head.data(), 1, head.size()));
    Mix_Chunk* chunk = nullptr;
    if (file && hasSaneHead(head)) {
        SDL_RWseek(file.get(), 0, RW_SEEK_SET);
        chunk = Mix_LoadWAV_RW(file.get(), 0);
    } else if (file) {
        Mix_SetError("its head is damaged");
    }
    std::shared_ptr<Mix_Chunk> samples(chunk, Mix_FreeChunk);
    if (chunk && chunk->alen > 0) return samples;
    if (chunk) Mix_SetError("there is nothing to hear in it");
    error = path + ": " + Mix_GetError();
    return nullptr;
}

int mixerVolume(double volume) {
    return int(std::min(std::max(0.0, volume * sGlobalVolume), 1.0) * MIX_MAX_VOLUME + 0.5);
}

}  // namespace

// A channel of the mixer and what it reads there.
struct SoundChannel::Voice {
    ~Voice() { Mix_HaltChannel(number); }
    bool isOver() const { return !Mix_Playing(number); }

    int number = 0;
    std::shared_ptr<Mix_Chunk> whole, part;  // the part: from the start position on
    std::vector<uint8_t> round;              // of one that loops: what lies before it follows at the end
};

namespace {

// Those that were stopped and fade away: a wave that is cut clicks.
std::vector<std::shared_ptr<SoundChannel::Voice>>& fading() {
    static std::vector<std::shared_ptr<SoundChannel::Voice>> voices;
    return voices;
}

}  // namespace

Sound::Sound(std::shared_ptr<Mix_Chunk> samples)
    : _samples(std::move(samples)), _length(_samples->alen / Format().bytesPerMillisecond()) {}

void Sound::load(const std::string& path, Loaded done) {
    openDevice();
    // A tune is so large that only to read its file would hold up a frame.
    Workers::run([path, done = std::move(done)]() mutable {
        std::string error;
        std::shared_ptr<Mix_Chunk> samples = read(path, error);
        // Objects are counted on the game's thread only, so the sound is made there.
        Loop::post([samples = std::move(samples), error = std::move(error), done = std::move(done)] {
            done(samples ? Ref<Sound>::adopt(new Sound(samples)) : nullptr, error);
        });
    });
}

SoundChannel::~SoundChannel() {
    stopMixing();
}

Ref<SoundChannel> SoundChannel::play(Sound* sound, double startMilliseconds, double volume, bool loops) {
    if (!sound || playing().size() >= CHANNELS) return nullptr;
    const auto channel = make<SoundChannel>();
    channel->_sound = sound;
    channel->_started = Clock::now() - startMilliseconds;
    channel->_volume = volume;
    channel->_loops = loops;
    channel->_playing = true;
    if (!Clock::isManual()) channel->startMixing(startMilliseconds);
    playing().push_back(channel);
    return channel;
}

double SoundChannel::position() const {
    if (!_playing) return 0;
    const double heard = Clock::now() - _started;
    return _loops ? std::fmod(heard, _sound->length()) : std::min(heard, _sound->length());
}

void SoundChannel::setVolume(double volume) {
    _volume = volume;
    if (_voice) Mix_Volume(_voice->number, mixerVolume(_volume));
}

void SoundChannel::stop() {
    if (!_playing) return;
    _playing = false;
    stopMixing();
    const Ref<SoundChannel> alive = this;
    std::erase(playing(), alive);
}

void SoundChannel::addTo(std::span<float> heard) const {
    const auto* samples = reinterpret_cast<const int16_t*>(_sound->_samples->abuf);
    const size_t count = _sound->_samples->alen / sizeof(int16_t);
    const float scale = float(mixerVolume(_volume)) / MIX_MAX_VOLUME / 32768;
    const double played = _loops ? Clock::now() - _started : position();
    const size_t end = 2 * size_t(played * RATE / 1000 + 0.5);
    heard = heard.last(std::min(end, heard.size()));  // it may have begun meanwhile
    size_t next = end - heard.size();
    for (float& sample : heard) sample += scale * samples[next++ % count];
}

void SoundChannel::setGlobalVolume(double volume) {
    sGlobalVolume = volume;
    for (const Ref<SoundChannel>& channel : playing()) channel->setVolume(channel->_volume);
}

const std::vector<Ref<SoundChannel>>& SoundChannel::all() {
    return playing();
}

void SoundChannel::updateAll() {
    std::erase_if(fading(), [](const auto& voice) { return voice->isOver(); });
    const std::vector<Ref<SoundChannel>> channels = playing();
    for (const Ref<SoundChannel>& channel : channels) {
        if (!channel->_playing || !channel->isOver()) continue;
        channel->stop();
        guarded("the end of a sound", [&] { channel->dispatchEvent(Event::COMPLETE); });
    }
}

void SoundChannel::stopAll() {
    for (const Ref<SoundChannel>& channel : std::vector(playing())) channel->stop();
    fading().clear();
}

void SoundChannel::startMixing(double startMilliseconds) {
    // The mixer's own choice could be a channel whose end hasn't been told yet.
    const auto isTaken = [](int number) {
        const auto hasIt = [&](const std::shared_ptr<Voice>& voice) {
            return voice && voice->number == number;
        };
        return std::ranges::any_of(playing(), hasIt, &SoundChannel::_voice) ||
               std::ranges::any_of(fading(), hasIt);
    };
    _voice = std::make_shared<Voice>();
    int number = 0;
    while (isTaken(number)) ++number;
    _voice->number = number;
    _voice->whole = _sound->_samples;

    const Format format;
    const double frames = std::max(0.0, startMilliseconds) * format.rate / 1000;
    const Mix_Chunk& all = *_sound->_samples;
    const uint32_t skipped = uint32_t(std::min(frames * format.frameSize(), double(all.alen)));
    const uint32_t start = skipped - skipped % uint32_t(format.frameSize());
    if (_loops && start > 0) {
        _voice->round.resize(all.alen);
        std::rotate_copy(all.abuf, all.abuf + start, all.abuf + all.alen, _voice->round.begin());
        _voice->part = {Mix_QuickLoad_RAW(_voice->round.data(), all.alen), Mix_FreeChunk};
    } else {
        _voice->part = {Mix_QuickLoad_RAW(all.abuf + start, all.alen - start), Mix_FreeChunk};
    }
    Mix_Volume(number, mixerVolume(_volume));
    if (Mix_PlayChannel(number, _voice->part.get(), _loops ? -1 : 0) < 0) _voice = nullptr;
}

void SoundChannel::stopMixing() {
    const std::shared_ptr<Voice> voice = std::exchange(_voice, nullptr);
    if (!voice || voice->isOver()) return;
    Mix_FadeOutChannel(voice->number, _loops ? TUNE_FADES : EFFECT_FADES);
    if (fading().size() == CHANNELS) fading().erase(fading().begin());
    fading().push_back(voice);
}

bool SoundChannel::isOver() const {
    if (_voice) return _voice->isOver();
    return !_loops && Clock::now() >= _started + _sound->length();
}
