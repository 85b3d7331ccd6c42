#include "level/aim.h"

namespace {

// However little the line leans, the launch goes sideways with half of the strongest.
double scaleVelocity(double velocity, double cap) {
    return (velocity + (velocity < 0 ? -cap : cap)) / 2;
}

}  // namespace

Point Aim::mouseLimit() const {
    const Point line = end - start;
    return line.length() > reach ? start + line * (reach / line.length()) : end;
}

bool Aim::isLike(const Aim& other) const {
    constexpr double STILL = 2.2;  // pixels
    return (mouseLimit() - other.mouseLimit()).length() <= STILL;
}

double Aim::strength() const {
    return std::min((end - start).length() / reach, 1.0);
}

// The strength goes wholly into the direction that the line follows within 45
// degrees, and fades from the other one towards the axis.
Point Aim::getImpulse() const {
    const Point line = end - start;
    const double lean = std::atan2(std::abs(line.x), std::abs(line.y)) / DEGREES;  // from the vertical
    const double sideways = std::min(lean / 45, 1.0) * (line.x > 0 ? -1 : 1);
    const double downwards = std::min((90 - lean) / 45, 1.0);
    return {scaleVelocity(sideways * strength() * FLING_X_CAP, FLING_X_CAP),
            downwards * strength() * FLING_Y_CAP};
}

double Aim::tilt() const {
    const Point line = end - start;
    return line.length() > 0 ? -std::asin(line.x / line.length()) / 2 / DEGREES : 0;
}
