#pragma once

#include "platform/event.h"

#include <functional>
#include <memory>
#include <span>
#include <string>

struct Mix_Chunk;

// A loaded sound, WAV or OGG. Without a sound device it still has its length.
class Sound final : public Object {
public:
    double length() const { return _length; }  // milliseconds

    // Ends once, in a later turn; null with a reason when it can't be loaded.
    using Loaded = std::function<void(Ref<Sound> sound, const std::string& error)>;
    static void load(const std::string& path, Loaded done);

private:
    friend class SoundChannel;
    explicit Sound(std::shared_ptr<Mix_Chunk> samples);

    std::shared_ptr<Mix_Chunk> _samples;
    double _length;
};

// One playing of a sound. It raises Event::COMPLETE when the sound has run out,
// also on a machine that can't be heard, and not after stop(). While the clock is
// set by hand nothing is heard and the sounds run by that clock.
class SoundChannel final : public EventDispatcher {
public:
    static constexpr int RATE = 44100;  // samples a second

    ~SoundChannel() override;

    // Null when too many sounds play already. One that loops goes round without a gap
    // until it is stopped.
    static Ref<SoundChannel> play(Sound* sound, double startMilliseconds = 0, double volume = 1,
                                  bool loops = false);

    double position() const;  // milliseconds; 0 once it has ended
    double volume() const { return _volume; }
    void setVolume(double volume);
    void stop();
    bool isPlaying() const { return _playing; }

    // What it has played until now, added to samples of the left and right ear by turns.
    void addTo(std::span<float> heard) const;

    // Multiplies every channel's volume and may be above 1; no sound gets louder
    // than it was recorded.
    static void setGlobalVolume(double volume);

    static const std::vector<Ref<SoundChannel>>& all();  // that play now
    static void updateAll();
    static void stopAll();

    struct Voice;

private:
    void startMixing(double startMilliseconds);
    void stopMixing();
    bool isOver() const;

    Ref<Sound> _sound;
    double _started = 0;  // when its beginning would have been heard
    double _volume = 1;
    bool _loops = false;
    bool _playing = false;
    std::shared_ptr<Voice> _voice;  // none: runs unheard
};
