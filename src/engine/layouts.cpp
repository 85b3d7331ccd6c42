/*
 * Computes where the cells of a paged grid stand, then puts display objects there. The two
 * functions are joined only by the vector of points, where index i serves item i.
 */
#include "engine/layouts.h"

std::vector<Point> Layouts::createGridLayout(int count, const Grid& grid) {
    const int columns = std::max(grid.columnsShown, 1), rows = std::max(grid.rowsShown, 1);
    std::vector<Point> positions;
    for (int i = 0; i < count; ++i) {
        // With 3 columns, 2 rows and horizontal pages, item 7 is cell 1 of page 1: column 4, row
        // 0.
        const int page = i / (columns * rows), cell = i % (columns * rows);
        const int column = cell % columns + (grid.horizontal ? page * columns : 0);
        const int row = cell / columns + (grid.horizontal ? 0 : page * rows);
        positions.push_back({column * (grid.horizontalSpacing + grid.cellWidth),
                             row * (grid.verticalSpacing + grid.cellHeight) + grid.verticalSpacing});
    }
    return positions;
}

void Layouts::layoutByGrid(const std::vector<Ref<DisplayObject>>& items, Sprite& container,
                           const std::vector<Point>& positions) {
    if (items.size() > positions.size()) return;
    for (size_t i = 0; i < items.size(); ++i) {
        container.addChild(items[i]);
        items[i]->setPosition(positions[i].x, positions[i].y);
    }
}
