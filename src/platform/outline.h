#pragma once

#include "platform/geometry.h"

#include <vector>

// A convex shape by its corners, in either turning direction.
using Outline = std::vector<Point>;

// What of a shape lies inside a convex outline; empty when nothing does.
Outline cut(Outline shape, const Outline& outline);

// The shape with its edges moved outwards, or inwards by a negative distance.
// Empty when it is too thin for that.
Outline widened(const Outline& shape, double distance);

Outline outlineOf(const Rect& rect, const Matrix& matrix);
Rect boundsOf(const Outline& outline);
