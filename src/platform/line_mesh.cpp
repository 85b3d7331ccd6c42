#include "platform/line_mesh.h"

#include <cmath>

namespace {

constexpr int CAP_CORNERS = 6;         // between the two edges of a round end
constexpr double SHARPEST_BEND = 0.8;  // cosine: beyond it two lines meet with their round ends

Point acrossOf(Point way) {
    return Point{-way.y, way.x} * (1 / way.length());
}

// A round pen. Its edge fades between the inner and the outer distance from the middle of the line.
struct Pen {
    LineMesh& mesh;
    double inner, outer;

    // Corners from one edge of the line to the other; the number of the first.
    int cross(Point place, Point across, double stretch = 1) const {
        const int first = int(mesh.corners.size());
        for (const auto& [distance, opacity] :
             {std::pair{outer, 0.0}, {inner, 1.0}, {-inner, 1.0}, {-outer, 0.0}})
            mesh.corners.push_back({place + across * (distance * stretch), opacity});
        return first;
    }

    // What lies between two such rows.
    void fill(int from, int to) const {
        for (int strip = 0; strip < 3; ++strip) {
            const int a = from + strip, b = to + strip;
            mesh.triangles.insert(mesh.triangles.end(), {a, a + 1, b, a + 1, b + 1, b});
        }
    }

    // Half a disc from one edge round to the other.
    void cap(Point place, Point across, double side) const {
        const int middle = int(mesh.corners.size());
        mesh.corners.push_back({place, 1});
        const Point ahead = Point{across.y, -across.x} * side;
        for (int i = 0; i <= CAP_CORNERS; ++i) {
            const double angle = M_PI * i / CAP_CORNERS;
            const Point out = across * std::cos(angle) + ahead * std::sin(angle);
            mesh.corners.push_back({place + out * inner, 1});
            mesh.corners.push_back({place + out * outer, 0});
            if (i == 0) continue;
            const int now = middle + 1 + 2 * i, last = now - 2;
            mesh.triangles.insert(mesh.triangles.end(),
                                  {middle, last, now, last, last + 1, now, last + 1, now + 1, now});
        }
    }
};

}  // namespace

void LineMesh::add(const std::vector<Point>& line, double thickness) {
    std::vector<Point> way;  // without points that fall together
    for (const Point point : line) {
        if (way.empty() || (point - way.back()).length() > 0.01) way.push_back(point);
    }
    if (way.size() < 2) return;

    const Pen pen = {*this, std::max(thickness / 2 - 0.5, 0.0), thickness / 2 + 0.5};
    Point across = acrossOf(way[1] - way[0]);
    pen.cap(way[0], across, -1);
    int last = pen.cross(way[0], across);
    for (size_t i = 1; i < way.size(); ++i) {
        const bool isEnd = i + 1 == way.size();
        const Point next = isEnd ? across : acrossOf(way[i + 1] - way[i]);
        const bool isSharp = across.x * next.x + across.y * next.y < SHARPEST_BEND;
        // In a gentle bend both lines share the edge between them.
        const Point shared = (across + next) * (1 / (across + next).length());
        const int here = isSharp ? pen.cross(way[i], across)
                                 : pen.cross(way[i], shared, 1 / (shared.x * across.x + shared.y * across.y));
        pen.fill(last, here);
        last = here;
        if (isEnd || isSharp) pen.cap(way[i], across, 1);
        if (isSharp && !isEnd) {
            pen.cap(way[i], next, -1);
            last = pen.cross(way[i], next);
        }
        across = next;
    }
}
