/*
 * Sets up the zones and turns the place of a death zone's handle into its size. The other
 * categories keep what HandledArea does.
 */
#include "level/teleport_zone.h"

#include "level/level_element.h"
#include "level/moving_point.h"
#include "level/object_library.h"
#include "level/world.h"

namespace {

constexpr double SMALLEST = 20;  // design pixels: its handle stays within reach

}  // namespace

void TeleportZone::initialize() {
    HandledArea::initialize();
    if (!isDeathZone()) return;
    drawZone();
    createMovingPoint(corner());
}

void TeleportZone::writeSettings(LevelElement& element) const {
    isDeathZone() ? element.addSize("width", "height", size()) : HandledArea::writeSettings(element);
}

bool TeleportZone::isDeathZone() const {
    return category() == ObjectLibrary::TELEPORT_DEATH_ZONE;
}

void TeleportZone::recalculateZoneSize() {
    // Turned back into the zone's own axes and measured from its centre, the handle gives half the
    // size: (3, -2) makes a zone of 6 by 4.
    const Point handle = turned(moveSpot()->position() - position(), -angle());
    const double smallest = SMALLEST * world()->zoom() / physicsScale();
    setSize({std::max(std::abs(2 * handle.x), smallest), std::max(std::abs(2 * handle.y), smallest)});
    drawZone();
}
