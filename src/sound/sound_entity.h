#pragma once

#include "platform/audio.h"
#include "sound/sound_asset_loader.h"

#include <functional>
#include <vector>

// One sound of the list with everything of it that plays now. An effect may play
// several times at once; a tune plays once and can be paused.
class SoundEntity final : public Object {
public:
    explicit SoundEntity(SoundAssetInfo info) : _info(std::move(info)) {}
    ~SoundEntity() override { stop(); }

    const std::string& name() const { return _info.name; }
    const SoundAssetInfo& info() const { return _info; }

    // The callback comes once, when the sound is there or has failed; at once when
    // it was there already.
    void load(std::function<void()> done);

    // A sound that isn't there yet plays as soon as it is, unless it is stopped before.
    void play(double startMs = 0, double volume = 1);
    void stop();
    void pause();
    void resume();

    // Also true after all of it has run out: only stop() and pause() end it.
    bool isPlaying() const { return _playing; }

    // What its kind of sound is turned to; heard at once.
    void setMasterVolume(double volume);

private:
    struct Instance {
        Ref<SoundChannel> channel;
        double volume;
    };

    void onLoaded(const Ref<Sound>& sound, const std::string& error);
    void onChannelComplete(Event& event);
    double loudness(double volume) const { return _info.volume * _masterVolume * volume; }

    SoundAssetInfo _info;
    double _masterVolume = 1;

    Ref<Sound> _sound;
    std::vector<std::function<void()>> _waiting;  // for the load that runs
    bool _playOnLoad = false;
    bool _failureLogged = false;

    std::vector<Instance> _instances;
    bool _playing = false;
    bool _paused = false;
    double _pausedAt = 0;  // milliseconds
    double _pausedVolume = 1;
};
