/*
 * Holds a picture that others may share and hands it to the canvas along with its smoothing
 * choice.
 */
#pragma once

#include "platform/display_object.h"
#include "platform/pixels.h"

// Shows a picture. Many bitmaps may share one.
class Bitmap final : public DisplayObject {
public:
    explicit Bitmap(Ref<Pixels> pixels = nullptr) : _pixels(std::move(pixels)) {}

    // Null while no picture is set.
    Pixels* pixels() const { return _pixels.get(); }
    void setPixels(Ref<Pixels> pixels) { _pixels = std::move(pixels); }  // the scale stays

    bool smoothing() const { return _smoothing; }
    void setSmoothing(bool smoothing) { _smoothing = smoothing; }

    Rect contentBounds() override;
    void draw(Canvas& canvas) override;

private:
    Ref<Pixels> _pixels;
    // When off, the canvas shifts an upright picture onto whole device pixels.
    bool _smoothing = true;
};
