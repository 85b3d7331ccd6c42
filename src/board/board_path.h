#pragma once

#include "board/node.h"

// The way between the stops of a board: a wide band through all of them, on it a dashed line as far as the
// player has come. It bends at right angles.
class BoardPath final : public Sprite {
public:
    static constexpr int BG_PATH_THICKNESS = 16;
    static constexpr int DASHED_PATH_THICKNESS = 3;

    // The corners of the way from one point to another, with both ends.
    static std::vector<Point> route(Point from, Point to);

    BoardPath(uint32_t color, uint32_t bandColor);

    // Behind an open gate the band fades out, and the dashed line is whole.
    using Nodes = std::vector<const Node*>;
    void draw(const Nodes& band, const Nodes& dashes, const Node* current, bool isGateOpen);
    // Stepping stones from a level to what can be won beside it.
    void drawLink(Point level, Point reward);

private:
    const uint32_t _color, _bandColor;
};
