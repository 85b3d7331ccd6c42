#pragma once

#include "platform/canvas.h"
#include "platform/pixels.h"

// The picture of something that is drawn at the screen's own density, such as a
// text. While the thing grows or shrinks from frame to frame, the last picture is
// stretched; a new one follows as soon as the size holds still.
class SharpPicture {
public:
    // Whether the picture can be shown; else it has to be drawn anew.
    bool fits(const Canvas& canvas) {
        const double scale = canvas.scale();
        const bool changing = std::exchange(_lastScale, scale) != scale && canvas.isFilm();
        if (!_pixels) return false;
        const double stretch = scale / _scale;
        return stretch == 1 || (changing && stretch > 0.5 && stretch < 1.5);
    }

    void set(Ref<Pixels> pixels, const Rect& place, const Canvas& canvas) {
        _pixels = std::move(pixels);
        _place = place;
        _scale = canvas.scale();
    }

    void draw(Canvas& canvas, bool smoothing) const { canvas.drawPixels(*_pixels, _place, smoothing); }
    void reset() { _pixels = nullptr; }

private:
    Ref<Pixels> _pixels;
    Rect _place;  // in the object's coordinates
    double _scale = 1;
    double _lastScale = 0;
};
