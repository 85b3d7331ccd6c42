#pragma once

#include "platform/graphics.h"

#include <vector>

// Draws dashes in the current line style. The pattern runs on around corners:
// moveTo() once, then lineTo() for each corner.
class DashedLine final {
public:
    // Lengths in pixels: drawn, left out, drawn, and so on.
    explicit DashedLine(Graphics& graphics, std::vector<double> dashes = {5, 5})
        : _graphics(graphics), _dashes(std::move(dashes)) {}

    void moveTo(double x, double y);
    void lineTo(double x, double y);

private:
    void advanceTo(Point point);

    Graphics& _graphics;
    std::vector<double> _dashes;
    Point _pen;
    size_t _dash = 0;  // the odd ones are gaps
    double _rest = 0;  // of a dash that the last corner cut; 0: it begins whole
};
