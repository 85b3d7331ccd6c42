#pragma once

#include "platform/sprite.h"

// Where the cells of long lists stand. A page shows some columns and rows; the
// next one follows on the right, or below.
namespace Layouts {

struct Grid {
    int columnsShown = 1;
    int rowsShown = 1;
    double horizontalSpacing = 0;  // between cells
    double verticalSpacing = 0;    // between cells and above the first row
    double cellWidth = 0;
    double cellHeight = 0;
    bool horizontal = false;  // pages go to the right
};

std::vector<Point> createGridLayout(int count, const Grid& grid);

// Adds the items and puts each at its position; none of them when there are more
// items than positions.
void layoutByGrid(const std::vector<Ref<DisplayObject>>& items, Sprite& container,
                  const std::vector<Point>& positions);

}  // namespace Layouts
