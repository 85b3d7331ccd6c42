/*
 * Checks at which corners a route between two points of the board turns.
 */
#include "board/board_path.h"

#include <gtest/gtest.h>

namespace {

TEST(BoardPath, BendsHalfWay) {
    const auto route = [](Point from, Point to) {
        std::string corners;
        for (const Point& corner : BoardPath::route(from, to)) {
            corners += std::to_string(int(corner.x)) + "," + std::to_string(int(corner.y)) + " ";
        }
        return corners;
    };
    EXPECT_EQ(route({0, 0}, {100, 0}), "0,0 100,0 ");
    EXPECT_EQ(route({0, 0}, {100, -40}), "0,0 50,0 50,-40 100,-40 ");
    // The height of 10 is halved, so this route turns at y 5, as the one above turns at x 50.
    EXPECT_EQ(route({100, 0}, {0, 10}), "100,0 100,5 0,5 0,10 ") << "to the left it begins upright";
}

}  // namespace
