#pragma once

#include "platform/sprite.h"

class Bitmap;
class Pixels;

// A short moving picture that stands on its first frame until it is played, and
// rests on its last. It raises Event::COMPLETE, once, when its frames are there.
class Clip final : public Sprite {
public:
    static constexpr double FRAMES_A_SECOND = 24;

    // The frames stand side by side in one picture.
    Clip(const std::string& path, double frameWidth);

    void play();  // from the first frame
    void stop();
    bool isPlaying() const { return _playing; }

private:
    void onFrame(Event& event);
    void show(int frame);

    Ref<Bitmap> _bitmap;
    Ref<Pixels> _strip;
    double _frameWidth;
    double _started = 0;  // milliseconds
    bool _playing = false;
};
