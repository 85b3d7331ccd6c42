/*
 * Plane geometry for drawing, in doubles: points, upright rectangles and affine maps, plain values
 * whose operations return new ones. A rectangle holds its left and top edges but not its right and
 * bottom ones, so neighbours share no point. One without area counts as nothing in a union, which
 * lets bounds grow from a default Rect. Matrices chain from the child outwards.
 */
#pragma once

#include <algorithm>
#include <cmath>

constexpr double DEGREES = M_PI / 180;  // radians in one degree

struct Point {
    double x = 0;
    double y = 0;

    Point operator+(Point other) const { return {x + other.x, y + other.y}; }
    Point operator-(Point other) const { return {x - other.x, y - other.y}; }
    Point operator*(double factor) const { return {x * factor, y * factor}; }
    bool operator==(const Point&) const = default;
    double length() const { return std::hypot(x, y); }
};

struct Rect {
    double x = 0;
    double y = 0;
    double width = 0;
    double height = 0;

    double right() const { return x + width; }
    double bottom() const { return y + height; }
    bool isEmpty() const { return width <= 0 || height <= 0; }
    bool contains(Point point) const {
        return point.x >= x && point.x < right() && point.y >= y && point.y < bottom();
    }
    Rect united(const Rect& other) const {
        // An empty one is left out with its position, or the default at 0, 0 would pull the result
        // to the origin. A width without a height is empty too.
        if (isEmpty()) return other;
        if (other.isEmpty()) return *this;
        const double left = std::min(x, other.x), top = std::min(y, other.y);
        return {left, top, std::max(right(), other.right()) - left, std::max(bottom(), other.bottom()) - top};
    }
    // What both have in common; empty when that is nothing.
    Rect intersected(const Rect& other) const {
        const double left = std::max(x, other.x), top = std::max(y, other.y);
        // Rectangles that lie apart would get a negative size: 0 to 10 and 20 to 30 give left 20
        // and 10 - 20 = -10, which becomes 0.
        return {left, top, std::max(std::min(right(), other.right()) - left, 0.0),
                std::max(std::min(bottom(), other.bottom()) - top, 0.0)};
    }
    Rect scaled(double factor) const { return {x * factor, y * factor, width * factor, height * factor}; }
    bool operator==(const Rect&) const = default;
};

// Maps a point of a child onto its parent: x' = a x + c y + tx, y' = b x + d y + ty.
struct Matrix {
    double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    static Matrix translation(double x, double y) { return {1, 0, 0, 1, x, y}; }
    static Matrix scaling(double x, double y) { return {x, 0, 0, y, 0, 0}; }
    static Matrix rotation(double radians) {
        return {std::cos(radians), std::sin(radians), -std::sin(radians), std::cos(radians), 0, 0};
    }

    Point apply(Point point) const {
        return {a * point.x + c * point.y + tx, b * point.x + d * point.y + ty};
    }

    // This matrix first, then the outer one.
    Matrix then(const Matrix& outer) const {
        // The order counts: scaling by 2 and then moving by 10 takes x = 3 to 16, the other way
        // round to 26.
        return {outer.a * a + outer.c * b,
                outer.b * a + outer.d * b,
                outer.a * c + outer.c * d,
                outer.b * c + outer.d * d,
                outer.a * tx + outer.c * ty + outer.tx,
                outer.b * tx + outer.d * ty + outer.ty};
    }

    // A matrix that flattens everything has no way back; it gives the identity.
    Matrix inverted() const {
        const double determinant = a * d - b * c;
        if (determinant == 0) return {};
        const double scale = 1 / determinant;
        // The offset is undone as well: for a scale of 2 and tx = 10 the new tx is -20 / 4 = -5,
        // so 16 goes back to 8 - 5 = 3.
        return {d * scale,
                -b * scale,
                -c * scale,
                a * scale,
                (c * ty - d * tx) * scale,
                (b * tx - a * ty) * scale};
    }

    Rect boundsOf(const Rect& rect) const {
        // After a turn any corner can be the outermost, so all four are taken. A square of side 1
        // turned by 45 degrees gives an upright box about 1.41 wide.
        const Point corners[] = {apply({rect.x, rect.y}), apply({rect.right(), rect.y}),
                                 apply({rect.x, rect.bottom()}), apply({rect.right(), rect.bottom()})};
        double left = corners[0].x, right = left, top = corners[0].y, bottom = top;
        for (Point corner : corners) {
            left = std::min(left, corner.x), right = std::max(right, corner.x);
            top = std::min(top, corner.y), bottom = std::max(bottom, corner.y);
        }
        return {left, top, right - left, bottom - top};
    }
};
