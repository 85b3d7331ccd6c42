/*
 * Draws a death zone and sizes it from a movable point.
 */
#include "objects/teleport_zone.h"

#include "objects/moving_point.h"
#include "world/object_library.h"

void TeleportZone::initialize() {
    HandledArea::initialize();
    if (!isDeathZone()) return;
    drawZone();
    createMovingPoint(corner());
}

bool TeleportZone::isDeathZone() const {
    return category() == ObjectLibrary::TELEPORT_DEATH_ZONE;
}

void TeleportZone::recalculateZoneSize() {
    // Turned back by the zone's angle, the offset from the centre is half the size: (30, -20)
    // gives 60 by 40.
    const Point handle = turned(moveSpot()->position() - position(), -angle());
    setSize({std::abs(2 * handle.x), std::abs(2 * handle.y)});
    drawZone();
}
