/*
 * Records shapes as a list of paths and later shows them in the cheapest way that will do. Each
 * shape goes through add(), which begins a new path if the style has changed, widens the bounds
 * and marks the kept picture outdated. draw() then chooses between filling rectangles directly,
 * drawing lines directly and painting all paths with cairo into a picture that is used again while
 * it fits. While there is no path the style flag is set, and code that reaches for the last path
 * relies on that.
 */
#include "platform/graphics.h"

#include "platform/canvas.h"

namespace {

constexpr double LARGEST_PICTURE = 4096;  // stored pixels along a side

Rect around(std::initializer_list<Point> points) {
    return boundsOf(Outline(points));
}

// Outwards to whole device pixels, so that the picture's pixels meet the screen's,
// and to steps of a few, so that a shape that moves mostly keeps its picture's size.
Rect onWholePixels(const Rect& rect, double scale) {
    constexpr double STEP = 16;
    // The size is measured from the rounded left edge, so the right one stays covered. At scale 2,
    // x = 3.3 and width 10 span 6.6 to 26.6: left is 6, 20.6 goes up to 32, and the result is x =
    // 3, width 16.
    const double left = std::floor(rect.x * scale), top = std::floor(rect.y * scale);
    return Rect{left, top, std::ceil((rect.right() * scale - left) / STEP) * STEP,
                std::ceil((rect.bottom() * scale - top) / STEP) * STEP}
        .scaled(1 / scale);
}

}  // namespace

void Graphics::clear() {
    _paths.clear();
    _style = {};
    // Without this the next moveTo() would reach for the last path of an empty list.
    _styleChanged = true;
    _pen = {};
    _bounds = {};
    _picture.markOutdated();
}

void Graphics::lineStyle(double thickness, uint32_t color, double alpha) {
    _style.thickness = thickness;
    _style.lineColor = color;
    _style.lineAlpha = alpha;
    _style.gradient = false;
    _styleChanged = true;
}

void Graphics::noLine() {
    // Negative because 0 is a hairline; add() then leaves no margin for a line.
    _style.thickness = -1;
    _styleChanged = true;
}

void Graphics::lineGradient(double thickness, uint32_t color, Point from, double alphaFrom, Point to,
                            double alphaTo) {
    // This has to come first, as it switches the gradient off. The opacity at the start is kept as
    // the line's own.
    lineStyle(thickness, color, alphaFrom);
    _style.gradient = true;
    _style.gradientFrom = from;
    _style.gradientTo = to;
    _style.gradientAlphaTo = alphaTo;
}

void Graphics::beginFill(uint32_t color, double alpha) {
    // Drops the tile of an earlier bitmap fill and makes the new fill begin a path of its own.
    endFill();
    _style.filled = true;
    _style.fillColor = color;
    _style.fillAlpha = alpha;
}

void Graphics::beginBitmapFill(Pixels* tile) {
    beginFill(0);
    // Only after beginFill(), which clears the tile.
    _style.tile = tile;
}

void Graphics::endFill() {
    _style.filled = false;
    _style.tile = nullptr;
    _styleChanged = true;
}

void Graphics::moveTo(double x, double y) {
    _pen = {x, y};
    // With a style change pending, the path for it does not exist yet. The pen is enough then:
    // add() begins that path with a Move to it if a line comes first.
    if (!_styleChanged) _paths.back().segments.push_back({VectorPath::Segment::Move, {x, y}});
}

void Graphics::lineTo(double x, double y) {
    // The pen moves only afterwards, since both the extent and the Move that add() may insert
    // start from its old place.
    add({VectorPath::Segment::Line, {x, y}}, around({_pen, {x, y}}));
    _pen = {x, y};
}

void Graphics::drawRect(double x, double y, double width, double height) {
    add({VectorPath::Segment::Rectangle, {x, y, width, height}}, {x, y, width, height});
}

void Graphics::drawRoundRect(double x, double y, double width, double height, double cornerWidth) {
    add({VectorPath::Segment::RoundRectangle, {x, y, width, height, cornerWidth / 2}}, {x, y, width, height});
}

void Graphics::drawCircle(double x, double y, double radius) {
    drawEllipse(x - radius, y - radius, 2 * radius, 2 * radius);
}

void Graphics::drawEllipse(double x, double y, double width, double height) {
    add({VectorPath::Segment::Ellipse, {x, y, width, height}}, {x, y, width, height});
}

bool Graphics::hits(Point point) const {
    return _bounds.contains(point) && std::any_of(_paths.begin(), _paths.end(),
                                                  [&](const VectorPath& path) { return path.covers(point); });
}

void Graphics::draw(Canvas& canvas) {
    if (_paths.empty() || !canvas.shows(_bounds)) return;
    // These need no picture. A single path of another kind sends all of them on to the steps
    // below, in their order.
    if (std::all_of(_paths.begin(), _paths.end(), std::mem_fn(&VectorPath::isPlainRectangle))) {
        for (const VectorPath& path : _paths) {
            const double* v = path.segments[0].values;
            canvas.fillRect({v[0], v[1], v[2], v[3]}, path.fillColor, path.fillAlpha);
        }
        return;
    }
    // Many shapes are there for the pointer only.
    if (std::none_of(_paths.begin(), _paths.end(), std::mem_fn(&VectorPath::isSeen))) return;
    // If the canvas refuses the lines, drawLines() gives false and the picture serves after all.
    if (_picture.isRestless() && drawLines(canvas)) return;
    if (!_picture.fits(canvas)) {
        // Very large shapes are stored more coarsely: bounds 8192 wide give at most 4096 / 8192 =
        // 0.5, before the size is rounded up to whole steps.
        const double scale =
            std::min(canvas.scale(), LARGEST_PICTURE / std::max(_bounds.width, _bounds.height));
        const Rect place = onWholePixels(_bounds, scale);
        drawPicture(_picture.renew(place, scale, canvas), place);
    }
    _picture.draw(canvas);
}

void Graphics::add(VectorPath::Segment segment, const Rect& extent) {
    // Reading the flag also clears it, so several style calls in a row make one path, and style
    // calls with no shape after them make none.
    if (std::exchange(_styleChanged, false)) {
        _paths.push_back(_style);
        if (segment.kind == VectorPath::Segment::Line)
            _paths.back().segments.push_back({VectorPath::Segment::Move, {_pen.x, _pen.y}});
    }
    _paths.back().segments.push_back(segment);
    // A thickness of 6 adds 3 on each side and a hairline 0.5. This also gives a level line some
    // height; with none, united() would take it for empty and drop it.
    const double margin = _style.thickness < 0 ? 0 : std::max(_style.thickness / 2, 0.5);
    _bounds = _bounds.united(
        {extent.x - margin, extent.y - margin, extent.width + 2 * margin, extent.height + 2 * margin});
    _picture.markOutdated();
}

// Bands that swing: nothing but opaque lines.
bool Graphics::drawLines(Canvas& canvas) const {
    if (!std::all_of(_paths.begin(), _paths.end(), std::mem_fn(&VectorPath::isPlainLine))) return false;
    std::vector<Point> points;
    for (const VectorPath& path : _paths) {
        // Runs one past the end so that the last run of points is drawn too. A Move ends the run
        // before it and is itself the first point of the next.
        for (size_t i = 0; i <= path.segments.size(); ++i) {
            const bool isOver =
                i == path.segments.size() || path.segments[i].kind == VectorPath::Segment::Move;
            if (isOver && points.size() > 1 &&
                !canvas.drawLine(points, path.thickness, path.lineColor, path.lineAlpha))
                return false;  // none of them has been drawn then
            if (isOver) points.clear();
            if (i < path.segments.size())
                points.push_back({path.segments[i].values[0], path.segments[i].values[1]});
        }
    }
    return true;
}

void Graphics::drawPicture(Pixels& picture, const Rect& place) const {
    const CairoSurface surface = wholeSurface(picture);
    const CairoContext context(cairo_create(surface.get()), cairo_destroy);
    // Cairo applies the later call first: the place is subtracted, then the result is scaled to
    // stored pixels. With place.x = 3 and a density of 2, x = 5 lands on 4.
    cairo_scale(context.get(), picture.density(), picture.density());
    cairo_translate(context.get(), -place.x, -place.y);
    for (const VectorPath& path : _paths) path.draw(context.get());
}
