#pragma once

#include "platform/geometry.h"
#include "platform/outline.h"

#include <cstdint>

class DisplayObject;
class Pixels;

// Where a frame is drawn. It keeps the place, opacity and clip of the object that
// is being drawn, so that content draws in its own coordinates.
class Canvas {
public:
    virtual ~Canvas() = default;

    // The object with its mask and everything below it, if it is to be seen.
    void drawObject(DisplayObject& object);

    // The whole picture, stretched onto a rectangle. Without smoothing it is put on
    // whole device pixels, so that a picture made for the screen's density stays sharp.
    void drawPixels(Pixels& pixels, const Rect& target, bool smoothing);
    void fillRect(const Rect& rect, uint32_t color, double alpha);
    // A line through the points, without the detour over a picture. False: this canvas can't, or
    // not here.
    bool drawLine(const std::vector<Point>& points, double thickness, uint32_t color, double alpha);

    // Device pixels along one design pixel here: content that is drawn as a picture
    // first (texts, shapes) makes it this dense.
    double scale() const;
    // Whether anything drawn there can be seen.
    bool shows(const Rect& rect) const;
    // Whether the same things are drawn again at once, a little moved.
    virtual bool isFilm() const { return false; }

protected:
    // From design pixels to the device's, and the part of the device that is drawn on.
    Canvas(const Matrix& matrix, const Rect& view) : _matrix(matrix), _view(view) {}

    // What is left to a canvas: to paint inside the clip. The matrix leads from the
    // target rectangle to device pixels, the opacity is at most 1.
    virtual void paintPixels(Pixels& pixels, const Rect& target, const Matrix& matrix, double alpha) = 0;
    virtual void paintRect(const Rect& rect, uint32_t color, double alpha) = 0;
    virtual bool paintLine(const std::vector<Point>& /*device*/, double /*thickness*/, uint32_t /*color*/) {
        return false;
    }

    Matrix _matrix;  // from the object's coordinates to device pixels
    double _alpha = 1;
    Outline _clip;  // in device pixels; empty: nothing is clipped
    Rect _view;     // around the clip

private:
    void drawMasked(DisplayObject& object, Outline mask);
};
