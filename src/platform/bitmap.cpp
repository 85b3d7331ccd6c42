/*
 * Draws the picture unscaled from the origin; without one the bounds are empty.
 */
#include "platform/bitmap.h"

#include "platform/canvas.h"

Rect Bitmap::contentBounds() {
    return _pixels ? Rect{0, 0, _pixels->width(), _pixels->height()} : Rect{};
}

void Bitmap::draw(Canvas& canvas) {
    if (_pixels) canvas.drawPixels(*_pixels, contentBounds(), _smoothing);
}
