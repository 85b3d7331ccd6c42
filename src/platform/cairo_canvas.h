#pragma once

#include "platform/cairo_surface.h"
#include "platform/canvas.h"

// Draws into a picture, without a window.
class CairoCanvas final : public Canvas {
public:
    // The matrix leads to the picture's own design pixels.
    CairoCanvas(Pixels& picture, const Matrix& matrix);

private:
    void paintPixels(Pixels& pixels, const Rect& target, const Matrix& matrix, double alpha) override;
    void paintRect(const Rect& rect, uint32_t color, double alpha) override;

    // Sets the clip and the matrix, until the context is restored.
    void enter(const Matrix& matrix);

    CairoSurface _surface;
    CairoContext _context;
};
