#pragma once

#include "platform/canvas.h"
#include "platform/pixels.h"

// The picture of something that is drawn at the screen's own density, such as a
// text. While the thing grows or shrinks from frame to frame, the last picture is
// stretched; a new one follows as soon as the size holds still.
class SharpPicture {
public:
    // Whether the picture can be shown; else it has to be drawn anew.
    bool fits(const Canvas& canvas);
    // A clear picture to draw it on, for a place in the object's coordinates.
    Pixels& renew(const Rect& place, double density, const Canvas& canvas);
    void markOutdated() { _outdated = _isChanged = true; }

    // Whether the thing is another one in every frame: then a picture of it isn't worth
    // its work. To be asked once a frame.
    bool isRestless() {
        const bool isChanged = std::exchange(_isChanged, false);
        return std::exchange(_wasChanged, isChanged) && isChanged;
    }

    // On whole device pixels, which keeps letters and thin lines sharp.
    void draw(Canvas& canvas) const { canvas.drawPixels(*_pixels, _place, false); }

private:
    Ref<Pixels> _pixels;
    Rect _place;
    double _scale = 0;      // of the canvas that it was drawn for
    double _lastScale = 0;  // of the canvas that it was shown on last
    bool _outdated = true;
    bool _isChanged = false, _wasChanged = false;  // before this frame, and before the last one
};
