/*
 * Loads one sound on demand and keeps a channel for each time it is playing. A play before the
 * sound is there is remembered in _playOnLoad and made good by onLoaded, while stop withdraws it.
 * Pausing is a stop that remembers position and volume, and resuming is a new play from there.
 */
#include "sound/sound_entity.h"

#include "assets/data_path.h"
#include "engine/orvo_event_listener.h"
#include "platform/log.h"

void SoundEntity::load(std::function<void()> done) {
    if (_sound) return done();
    _waiting.push_back(std::move(done));
    // Only the first to wait starts a load; the others share its answer.
    if (_waiting.size() > 1) return;
    // It lives until the answer is there: somebody waits for it.
    Sound::load(withDataPath(_info.path),
                [self = Ref<SoundEntity>(this)](const Ref<Sound>& sound, const std::string& error) {
                    self->onLoaded(sound, error);
                });
}

void SoundEntity::onLoaded(const Ref<Sound>& sound, const std::string& error) {
    _sound = sound;
    if (!sound && !std::exchange(_failureLogged, true)) Log::warn("sound", error);
    // Emptied first, so that a callback may call load again, and after a failure that starts a
    // fresh attempt.
    for (const auto& done : std::exchange(_waiting, {})) done();
    if (_sound && std::exchange(_playOnLoad, false)) play();
}

void SoundEntity::play(double startMs, double volume) {
    if (!_sound) {
        _playOnLoad = true;
        // A tune fetches itself, whereas an effect waits for somebody else to call load.
        if (_info.isMusic) load([] {});
        return;
    }
    // A tune that is already sounding goes on undisturbed, whatever start or volume is asked for.
    if (_info.isMusic && !_instances.empty()) return;
    _paused = false;
    const Ref<SoundChannel> channel = SoundChannel::play(_sound.get(), startMs, loudness(volume), _info.loop);
    if (!channel) return;
    OrvoEventListener::addEventListener(channel.get(), Event::COMPLETE,
                                        on<&SoundEntity::onChannelComplete>(this));
    _instances.push_back({channel, volume});
    _playing = true;
}

void SoundEntity::stop() {
    for (const Instance& instance : std::exchange(_instances, {})) instance.channel->stop();
    _playing = _paused = _playOnLoad = false;
    // A tune takes as much memory as all effects together.
    if (_info.isMusic) _sound = nullptr;
}

void SoundEntity::pause() {
    if (_instances.empty()) return;
    _pausedAt = _instances.front().channel->position();
    _pausedVolume = _instances.front().volume;
    // stop() lets go of a tune's data, so it is held here and put back, and resume needs no new
    // load. _paused is set last because stop() clears it.
    const Ref<Sound> sound = _sound;
    stop();
    _sound = sound;
    _paused = true;
}

void SoundEntity::resume() {
    if (_paused) play(_pausedAt, _pausedVolume);
}

void SoundEntity::setMasterVolume(double volume) {
    _masterVolume = volume;
    // Each instance keeps its own volume so that the product can be made again: 0.5 in the list,
    // 0.5 for the kind and 0.8 for the instance give 0.2.
    for (const Instance& instance : _instances) instance.channel->setVolume(loudness(instance.volume));
}

void SoundEntity::onChannelComplete(Event& event) {
    std::erase_if(_instances, [&](const Instance& instance) { return instance.channel == event.target; });
}
