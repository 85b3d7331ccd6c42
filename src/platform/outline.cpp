#include "platform/outline.h"

namespace {

// Twice the area of the triangle: above 0 on one side of the line, below on the other.
double side(Point from, Point to, Point point) {
    return (to.x - from.x) * (point.y - from.y) - (to.y - from.y) * (point.x - from.x);
}

double turningDirection(const Outline& outline) {
    double area = 0;
    for (size_t i = 2; i < outline.size(); ++i) area += side(outline[0], outline[i - 1], outline[i]);
    return area < 0 ? -1 : 1;
}

}  // namespace

Outline cut(Outline shape, const Outline& outline) {
    const double direction = turningDirection(outline);
    for (size_t i = 0; i < outline.size() && !shape.empty(); ++i) {
        const Point from = outline[i], to = outline[(i + 1) % outline.size()];
        Outline inside;
        for (size_t k = 0; k < shape.size(); ++k) {
            const Point here = shape[k], next = shape[(k + 1) % shape.size()];
            const double sideHere = side(from, to, here) * direction,
                         sideNext = side(from, to, next) * direction;
            if (sideHere >= 0) inside.push_back(here);
            if ((sideHere > 0 && sideNext < 0) || (sideHere < 0 && sideNext > 0)) {
                inside.push_back(here + (next - here) * (sideHere / (sideHere - sideNext)));
            }
        }
        shape = std::move(inside);
    }
    if (shape.size() < 3) shape.clear();
    return shape;
}

Outline outlineOf(const Rect& rect, const Matrix& matrix) {
    return {matrix.apply({rect.x, rect.y}), matrix.apply({rect.right(), rect.y}),
            matrix.apply({rect.right(), rect.bottom()}), matrix.apply({rect.x, rect.bottom()})};
}

Rect boundsOf(const Outline& outline) {
    if (outline.empty()) return {};
    double left = outline[0].x, right = left, top = outline[0].y, bottom = top;
    for (Point corner : outline) {
        left = std::min(left, corner.x), right = std::max(right, corner.x);
        top = std::min(top, corner.y), bottom = std::max(bottom, corner.y);
    }
    return {left, top, right - left, bottom - top};
}
