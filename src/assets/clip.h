#pragma once

#include "assets/sprite_sheet.h"
#include "platform/bitmap.h"
#include "platform/sprite.h"

#include <optional>

// A short moving picture: it rests on its first frame until it is played, and on
// its last afterwards. It raises COMPLETE, once, when its frames are there, or
// ERROR when there are none.
class Clip final : public Sprite {
public:
    static constexpr double FRAMES_A_SECOND = 12;

    // The frames stand row by row in one picture.
    Clip(const std::string& path, Point frameSize);

    void play();  // from the first frame
    bool isPlaying() const { return hasEventListener(Event::ENTER_FRAME); }

private:
    void onImage(Ref<Pixels> image);
    void onFrame(Event& event);
    void show(int frame);

    Ref<Bitmap> _bitmap = make<Bitmap>();
    Point _frameSize;
    std::optional<SpriteSheet> _frames;
    double _started = 0;  // milliseconds
};
