/*
 * Draws the way between a board's stops in layers: a dark edge, the coloured band over it, and the
 * dashes on top. Band and dashes both get their corners from route(), so they lie on each other.
 * drawLink() adds stones to the same graphics, which draw() clears, so links have to be drawn
 * after it.
 */
#include "board/board_path.h"

#include "engine/dashed_line.h"

namespace {

// It lies in a shallow groove, so that it stands out from any ground.
constexpr double EDGE = 3, EDGE_ALPHA = 0.3;
constexpr uint32_t INK = 0x35202F;

}  // namespace

// The way turns halfway. From (0, 0) to (100, 40) it goes over (50, 0) and (50, 40); to (40, 100)
// it goes over (0, 50) and (40, 50). Stops in line with each other need no corner.
std::vector<Point> BoardPath::route(Point from, Point to) {
    const double dx = to.x - from.x, dy = to.y - from.y;
    if (dx == 0 || dy == 0) return {from, to};
    // A way to the left begins upright, however long it is.
    if (dx > dy) return {from, {from.x + dx / 2, from.y}, {from.x + dx / 2, to.y}, to};
    return {from, {from.x, from.y + dy / 2}, {to.x, from.y + dy / 2}, to};
}

BoardPath::BoardPath(uint32_t color, uint32_t bandColor) : _color(color), _bandColor(bandColor) {
    setMouseEnabled(false);
}

void BoardPath::draw(const Nodes& band, const Nodes& dashes, const Node* current, bool isGateOpen) {
    Graphics& pen = graphics();
    pen.clear();

    // Behind an open gate the last stop is left out, as the fading piece below leads there: of
    // five stops, four are joined by the solid band. The check for an empty list keeps the
    // unsigned size from wrapping below 0.
    const size_t solid = band.size() - (isGateOpen && !band.empty() ? 1 : 0);
    const auto drawBand = [&](double thickness, uint32_t color, double alpha) {
        pen.lineStyle(thickness, color, alpha);
        for (size_t i = 1; i < solid; ++i) {
            const std::vector<Point> corners = route(band[i - 1]->centre(), band[i]->centre());
            pen.moveTo(corners[0].x, corners[0].y);
            for (const Point& corner : corners) pen.lineTo(corner.x, corner.y);
        }
    };
    // The edge is 16 + 2 * 3 = 22 wide and drawn first, so 3 of it show on each side of the band.
    drawBand(BG_PATH_THICKNESS + 2 * EDGE, INK, EDGE_ALPHA);
    drawBand(BG_PATH_THICKNESS, _bandColor, 1);

    size_t reached = size_t(std::find(dashes.begin(), dashes.end(), current) - dashes.begin());
    // A null stop, or one that isn't among the dashes, gives the list's size here; 0 then means
    // that no dashes are drawn.
    if (reached == dashes.size()) reached = 0;
    if (isGateOpen && dashes.size() > 1) {
        reached = dashes.size() - 1;
        const Point from = dashes[reached - 1]->centre(), to = dashes[reached]->centre();
        // Opaque up to the middle between the last two stops, then fading to nothing at the last.
        // The gradient runs along x alone, and the piece is one straight line without corners.
        pen.lineGradient(BG_PATH_THICKNESS, _bandColor, {(from.x + to.x) / 2, from.y}, 1, {to.x, from.y}, 0);
        pen.moveTo(from.x, from.y);
        pen.lineTo(to.x, to.y);
    }

    pen.lineStyle(DASHED_PATH_THICKNESS, _color);
    DashedLine line(pen, {1, 7});
    // reached is an index and is included: 2 draws the pieces from stop 0 to 1 and from 1 to 2.
    for (size_t i = 1; i <= reached; ++i) {
        const std::vector<Point> corners = route(dashes[i - 1]->centre(), dashes[i]->centre());
        line.moveTo(corners[0].x, corners[0].y);
        for (const Point& corner : corners) line.lineTo(corner.x, corner.y);
    }
}

void BoardPath::drawLink(Point level, Point reward) {
    constexpr double LEVEL = 52, REWARD = 44, STEP = 16;  // how much their pictures cover
    const Point way = reward - level;
    const double length = way.length();
    Graphics& pen = graphics();
    pen.noLine();
    // Leaves out what the two pictures cover. At a distance of 150 the stones lie at 52, 68, 84
    // and 100, as they must stay below 106. At 96 or less there are none, so the division never
    // meets a length of 0.
    for (double at = LEVEL; at < length - REWARD; at += STEP) {
        const Point stone = level + way * (at / length);
        pen.beginFill(INK, EDGE_ALPHA);
        pen.drawCircle(stone.x, stone.y, 7);
        pen.beginFill(_bandColor);
        pen.drawCircle(stone.x, stone.y, 5);
    }
    pen.endFill();
}
