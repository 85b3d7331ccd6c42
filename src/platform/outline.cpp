/*
 * Cuts, widens and measures polygons given by their corners. cut and widened first find the sign
 * of the turning direction and multiply their side tests and edge normals by it, so the same
 * arithmetic serves both directions. An empty outline is the common answer for nothing left.
 */
#include "platform/outline.h"

namespace {

// Twice the area of the triangle: above 0 on one side of the line, below on the other.
double side(Point from, Point to, Point point) {
    return (to.x - from.x) * (point.y - from.y) - (to.y - from.y) * (point.x - from.x);
}

// Adds up the triangles that fan out from the first corner. An area of 0 counts as the positive
// direction.
double turningDirection(const Outline& outline) {
    double area = 0;
    for (size_t i = 2; i < outline.size(); ++i) area += side(outline[0], outline[i - 1], outline[i]);
    return area < 0 ? -1 : 1;
}

}  // namespace

Outline cut(Outline shape, const Outline& outline) {
    const double direction = turningDirection(outline);
    // Each edge trims what the edges before it have left, so the order of the edges doesn't matter
    // but the outline must be convex.
    for (size_t i = 0; i < outline.size() && !shape.empty(); ++i) {
        const Point from = outline[i], to = outline[(i + 1) % outline.size()];
        Outline inside;
        for (size_t k = 0; k < shape.size(); ++k) {
            const Point here = shape[k], next = shape[(k + 1) % shape.size()];
            const double sideHere = side(from, to, here) * direction,
                         sideNext = side(from, to, next) * direction;
            if (sideHere >= 0) inside.push_back(here);
            // A corner right on the line has been kept above and needs no crossing point, hence
            // the strict comparisons. With sides 3 and -1 the crossing lies 3/4 of the way to the
            // next corner.
            if ((sideHere > 0 && sideNext < 0) || (sideHere < 0 && sideNext > 0)) {
                inside.push_back(here + (next - here) * (sideHere / (sideHere - sideNext)));
            }
        }
        shape = std::move(inside);
    }
    // Corners that fall together make edges without a direction.
    const auto together = [](Point a, Point b) { return (a - b).length() < 0.01; };
    shape.erase(std::unique(shape.begin(), shape.end(), together), shape.end());
    // unique compares neighbours in the list only, so the closing pair is looked at separately.
    if (shape.size() > 1 && together(shape.front(), shape.back())) shape.pop_back();
    if (shape.size() < 3) shape.clear();
    return shape;
}

Outline widened(const Outline& shape, double distance) {
    Outline result;
    const double direction = turningDirection(shape);
    double area = 0, length = 0;
    for (size_t i = 0; i < shape.size(); ++i) {
        const Point last = shape[(i + shape.size() - 1) % shape.size()], here = shape[i];
        const Point next = shape[(i + 1) % shape.size()];
        const Point before = here - last, after = next - here;
        area += side(shape[0], here, next) * direction / 2;
        length += after.length();
        // Both edges' outward directions, each as long as the distance.
        const Point first = Point{before.y, -before.x} * (direction * distance / before.length());
        const Point second = Point{after.y, -after.x} * (direction * distance / after.length());
        // One plus the cosine between the two directions. At a square corner it is 1 and both
        // shifts count in full; on a straight edge it is 2 and halves their sum. The floor of 0.2
        // keeps a sharp tip from shooting far out.
        const double sharpness = 1 + (first.x * second.x + first.y * second.y) / (distance * distance);
        result.push_back(here + (first + second) * (1 / std::max(sharpness, 0.2)));
    }
    // A short edge would turn round on its way inwards: its ends meet instead.
    for (size_t i = 0, next = 1; i < shape.size(); ++i, next = (i + 1) % shape.size()) {
        const Point before = shape[next] - shape[i], now = result[next] - result[i];
        if (before.x * now.x + before.y * now.y < 0)
            result[i] = result[next] = (result[i] + result[next]) * 0.5;
    }
    // A circle that fits inside has at least this radius.
    if (area / length < -distance) result.clear();
    return result;
}

Outline outlineOf(const Rect& rect, const Matrix& matrix) {
    return {matrix.apply({rect.x, rect.y}), matrix.apply({rect.right(), rect.y}),
            matrix.apply({rect.right(), rect.bottom()}), matrix.apply({rect.x, rect.bottom()})};
}

// Starts from the first corner, not from zero, which would stretch the bounds to the origin.
Rect boundsOf(const Outline& outline) {
    if (outline.empty()) return {};
    double left = outline[0].x, right = left, top = outline[0].y, bottom = top;
    for (Point corner : outline) {
        left = std::min(left, corner.x), right = std::max(right, corner.x);
        top = std::min(top, corner.y), bottom = std::max(bottom, corner.y);
    }
    return {left, top, right - left, bottom - top};
}
