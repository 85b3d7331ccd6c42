/*
 * Decides whether the last picture still serves at the canvas's scale, and hands out a cleared one
 * when it doesn't.
 */
#include "platform/sharp_picture.h"

#include "platform/pixel_store.h"

bool SharpPicture::fits(const Canvas& canvas) {
    const double scale = canvas.scale();
    // The exchange stands first so that the scale is noted on every call. A picture drawn at 2 is
    // stretched when the scale moves to 2.6, but refused if the next call finds 2.6 again.
    const bool changing = std::exchange(_lastScale, scale) != scale && canvas.isFilm();
    const double stretch = scale / _scale;
    return !_outdated && (stretch == 1 || (changing && stretch > 0.5 && stretch < 1.5));
}

Pixels& SharpPicture::renew(const Rect& place, double density, const Canvas& canvas) {
    const bool sameSize = _pixels && _pixels->density() == density && _pixels->width() == place.width &&
                          _pixels->height() == place.height;
    if (sameSize) {
        // What changes all the time keeps its memory, here and on the graphics card.
        std::ranges::fill(_pixels->store().pixels(), 0);
        _pixels->changed();
    } else {
        _pixels = make<Pixels>(place.width, place.height, density);
    }
    _place = place;
    _scale = canvas.scale();
    _outdated = false;
    return *_pixels;
}
