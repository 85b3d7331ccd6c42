#include "platform/line_mesh.h"

#include <cmath>

namespace {

constexpr int CAP_CORNERS = 6;         // between the two edges of a round end
constexpr double SHARPEST_BEND = 0.8;  // cosine: beyond it two lines meet with their round ends

Point acrossOf(Point way) {
    return Point{-way.y, way.x} * (1 / way.length());
}

}  // namespace

void LineMesh::add(const std::vector<Point>& line, double thickness) {
    std::vector<Point> way;  // without points that fall together
    for (const Point point : line) {
        if (way.empty() || (point - way.back()).length() > 0.01) way.push_back(point);
    }
    if (way.size() < 2) return;

    const double inner = std::max(thickness / 2 - 0.5, 0.0), outer = thickness / 2 + 0.5;
    const auto cross = [&](Point place, Point across, double stretch) {
        const int first = int(corners.size());
        for (const auto& [distance, opacity] :
             {std::pair{outer, 0.0}, {inner, 1.0}, {-inner, 1.0}, {-outer, 0.0}})
            corners.push_back({place + across * (distance * stretch), opacity});
        return first;
    };
    // Half a disc from one edge round to the other.
    const auto cap = [&](Point place, Point across, double side) {
        const int middle = int(corners.size());
        corners.push_back({place, 1});
        const Point ahead = Point{across.y, -across.x} * side;
        for (int i = 0; i <= CAP_CORNERS; ++i) {
            const double angle = M_PI * i / CAP_CORNERS;
            const Point out = across * std::cos(angle) + ahead * std::sin(angle);
            corners.push_back({place + out * inner, 1});
            corners.push_back({place + out * outer, 0});
            if (i == 0) continue;
            const int now = middle + 1 + 2 * i, last = now - 2;
            triangles.insert(triangles.end(),
                             {middle, last, now, last, last + 1, now, last + 1, now + 1, now});
        }
    };

    Point across = acrossOf(way[1] - way[0]);
    cap(way[0], across, -1);
    int last = cross(way[0], across, 1);
    for (size_t i = 1; i < way.size(); ++i) {
        const bool isEnd = i + 1 == way.size();
        const Point next = isEnd ? across : acrossOf(way[i + 1] - way[i]);
        const double bend = across.x * next.x + across.y * next.y;
        const bool isSharp = bend < SHARPEST_BEND;
        // In a gentle bend both lines share the edge between them.
        const Point shared = (across + next) * (1 / (across + next).length());
        const int here = isSharp ? cross(way[i], across, 1)
                                 : cross(way[i], shared, 1 / (shared.x * across.x + shared.y * across.y));
        for (int strip = 0; strip < 3; ++strip) {
            const int a = last + strip, b = here + strip;
            triangles.insert(triangles.end(), {a, a + 1, b, a + 1, b + 1, b});
        }
        last = here;
        if (isEnd || isSharp) cap(way[i], across, 1);
        if (isSharp && !isEnd) {
            cap(way[i], next, -1);
            last = cross(way[i], next, 1);
        }
        across = next;
    }
}
