#pragma once

#include "platform/pixels.h"

// One picture that holds many of one size, row by row. They share its pixels; one
// that reaches over the edge is transparent there.
class SpriteSheet {
public:
    SpriteSheet(Ref<Pixels> sheet, Point frameSize);

    int numRows() const { return _numberRows; }
    int numColumns() const { return _numberColumns; }
    Ref<Pixels> frame(int row, int column) const;  // from 0

private:
    Ref<Pixels> _sheet;
    Point _frameSize;
    int _numberRows;
    int _numberColumns;
};
