#include "engine/dashed_line.h"

#include "platform/pixels.h"
#include "platform/sprite.h"

#include <gtest/gtest.h>

namespace {

// A line through the corners, all of them in one row: "#" where it is drawn.
std::string dashes(std::vector<double> pattern, const std::vector<double>& corners) {
    auto board = make<Sprite>();
    board->graphics().lineStyle(1, 0xFF0000);
    DashedLine line(board->graphics(), std::move(pattern));
    line.moveTo(0, 0.5);
    for (double corner : corners) line.lineTo(corner, 0.5);

    Pixels pixels(corners.back(), 1, 1);
    pixels.drawObject(board.get());
    std::string drawn;
    for (int x = 0; x < corners.back(); ++x) drawn += (pixels.pixelAt(x, 0) >> 24) > 0x7F ? '#' : '.';
    return drawn;
}

TEST(DashedLine, RunsOnAroundCorners) {
    EXPECT_EQ(dashes({1, 7}, {20}), "#.......#.......#...");
    EXPECT_EQ(dashes({1, 7}, {20, 20, 30}), "#.......#.......#.......#.....");
    EXPECT_EQ(dashes({1, 7}, {16, 26}), "#.......#..............#..");  // a gap that just fits comes again
    EXPECT_EQ(dashes({5, 5}, {3, 4, 11}), "########...");               // a dash around two corners grows
}

}  // namespace
