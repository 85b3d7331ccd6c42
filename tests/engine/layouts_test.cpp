/*
 * Checks the positions computed for a paged grid, and how a list of items is put on such positions
 * in a container.
 */
#include "engine/layouts.h"

#include <gtest/gtest.h>

namespace {

TEST(Layouts, PagesFollowToTheRightOrBelow) {
    Layouts::Grid grid{.columnsShown = 2,
                       .rowsShown = 2,
                       .horizontalSpacing = 10,
                       .verticalSpacing = 20,
                       .cellWidth = 100,
                       .cellHeight = 50,
                       .horizontal = true};
    // Columns are 100 + 10 apart and rows 50 + 20, starting at 20. The fifth item opens a second
    // page, two columns further right at 220.
    EXPECT_EQ(Layouts::createGridLayout(5, grid),
              (std::vector<Point>{{0, 20}, {110, 20}, {0, 90}, {110, 90}, {220, 20}}));
    grid.horizontal = false;
    // Now the second page lies two rows below: 20 + 2 * 70 = 160.
    EXPECT_EQ(Layouts::createGridLayout(5, grid).back(), (Point{0, 160}));
}

TEST(Layouts, MoreItemsThanPositionsStayOut) {
    auto container = make<Sprite>();
    const std::vector<Ref<DisplayObject>> items = {make<Sprite>(), make<Sprite>()};
    Layouts::layoutByGrid(items, *container, {{7, 8}});
    // With one position for two items not even the first is added.
    EXPECT_EQ(container->numChildren(), 0);
    Layouts::layoutByGrid(items, *container, {{7, 8}, {9, 10}, {11, 12}});
    EXPECT_EQ(container->numChildren(), 2);
    EXPECT_EQ(items[1]->x(), 9);
}

}  // namespace
