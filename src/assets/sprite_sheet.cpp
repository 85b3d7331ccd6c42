/*
 * Cuts one picture into frames of equal size and counts its rows and columns, rounding up: a sheet
 * 100 wide with frames 32 wide has 4 columns, the last one partly beyond the edge.
 */
#include "assets/sprite_sheet.h"

// Members are initialized in the order of their declaration, so _sheet has to stay before
// _frameSize, and that before both counts.
SpriteSheet::SpriteSheet(Ref<Pixels> sheet, Point frameSize)
    : _sheet(std::move(sheet)),
      // Without a size the whole picture is one frame.
      _frameSize{frameSize.x >= 1 ? frameSize.x : _sheet->width(),
                 frameSize.y >= 1 ? frameSize.y : _sheet->height()},
      _numberRows(int(std::ceil(_sheet->height() / _frameSize.y))),
      _numberColumns(int(std::ceil(_sheet->width() / _frameSize.x))) {}

Ref<Pixels> SpriteSheet::frame(int row, int column) const {
    return _sheet->part({column * _frameSize.x, row * _frameSize.y, _frameSize.x, _frameSize.y});
}
