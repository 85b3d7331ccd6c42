/*
 * Splits each line into dashes and gaps, and carries the rest of a cut one over to the next line.
 */
#include "engine/dashed_line.h"

void DashedLine::moveTo(double x, double y) {
    _graphics.moveTo(x, y);
    _pen = {x, y};
    _dash = 0;
    _rest = 0;
}

void DashedLine::lineTo(double x, double y) {
    const Point end{x, y};
    double left = (end - _pen).length();
    if (left == 0) {
        if (_rest == 0) _dash = (_dash + 1) % _dashes.size();
        return;
    }
    const Point direction = (end - _pen) * (1 / left);
    // With dashes of 5 and 5, a first line of 12 draws 5, skips 5, draws 2 and leaves a rest of 3
    // for the next line.
    for (;;) {
        const double length = _rest != 0 ? _rest : _dashes[_dash];
        if (length >= left) break;
        advanceTo(_pen + direction * length);
        left -= length;
        _rest = 0;
        _dash = (_dash + 1) % _dashes.size();
    }
    advanceTo(end);
    // Only what lies behind this corner counts: a dash around two corners grows.
    _rest = _dashes[_dash] - left;
}

void DashedLine::advanceTo(Point point) {
    if (_dash % 2 == 0) {
        _graphics.lineTo(point.x, point.y);
    } else {
        _graphics.moveTo(point.x, point.y);
    }
    _pen = point;
}
