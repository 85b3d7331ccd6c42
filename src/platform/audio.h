#pragma once

#include "platform/event.h"

#include <functional>
#include <string>

// A loaded sound. Without a sound device it still has its length.
class Sound final : public Object {
public:
    ~Sound() override;
    double length() const { return _length; }  // milliseconds

    // Ends once, in a later turn; null with a reason when it can't be loaded.
    static void load(const std::string& path, std::function<void(Ref<Sound>, const std::string& error)> done);

private:
    friend class SoundChannel;
    void* _chunk = nullptr;
    double _length = 0;
};

// One playing of a sound. It raises Event::COMPLETE when the sound has run out,
// also on a machine that can't be heard, and not after stop().
class SoundChannel final : public EventDispatcher {
public:
    // Null when too many sounds play already.
    static Ref<SoundChannel> play(Sound* sound, double startMilliseconds = 0, double volume = 1);

    double position() const;  // milliseconds
    double volume() const { return _volume; }
    void setVolume(double volume);
    void stop();
    bool isPlaying() const { return _playing; }

    static double globalVolume();
    static void setGlobalVolume(double volume);
    static void updateAll();

private:
    Ref<Sound> _sound;
    double _started = 0;  // when its beginning would have been heard
    double _volume = 1;
    int _mixerChannel = -1;
    bool _playing = false;
};
