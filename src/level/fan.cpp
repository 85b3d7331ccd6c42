/*
 * Keeps an air tunnel attached to the top of a fan. The tunnel is loaded as an object of its own
 * on initialize, follows each move and turn through placeTunnel, and is queued for deletion along
 * with the fan. Dragging its handle changes its size, after which it is placed anew.
 */
#include "level/fan.h"

#include "level/entity_manager.h"
#include "level/level_element.h"
#include "level/moving_point.h"
#include "level/object_library.h"
#include "level/world.h"

namespace {

constexpr double SMALLEST = 10;  // design pixels

}  // namespace

void Fan::initialize() {
    InteractiveElement::initialize();
    const Point place = position() * physicsScale();
    _airTunnel = as<AirTunnel>(world()->loadPhysicObject(ObjectLibrary::AIR_TUNNEL, place.x, place.y));
    if (!_airTunnel) return;
    // The tunnel takes the fan's width but keeps its own length.
    _airTunnel->resize({size().x, _airTunnel->size().y});
    placeTunnel();
}

void Fan::cleanUp() {
    world()->entityManager()->deletionList().push_back(_airTunnel.get());
    InteractiveElement::cleanUp();
}

void Fan::writeAir(LevelElement element) const {
    element.addPlace("areaLimitX", "areaLimitY", _airTunnel->moveSpot()->position());
    element.addPlace("fanBaseX", "fanBaseY", position());
}

void Fan::recalculateAirSize() {
    if (!_airTunnel || !_airTunnel->moveSpot()) return;
    // Measures the handle along the fan's own axes. For an unturned 2 by 2 fan at the origin with
    // the handle at (1.5, -5), the width is 2 * 1.5 = 3 and the length 5 - 1 = 4, counted from the
    // fan's top edge. Both have a floor, so a handle dragged below the top can't give a negative
    // size.
    const Point handle = _airTunnel->moveSpot()->position() - position();
    const double smallest = SMALLEST * world()->zoom() / physicsScale();
    _airTunnel->resize({std::max(std::abs(2 * dot(handle, rightAxis(angle()))), smallest),
                        std::max(dot(handle, upAxis(angle())) - size().y / 2, smallest)});
    placeTunnel();
}

void Fan::setPosition(Point position) {
    InteractiveElement::setPosition(position);
    placeTunnel();
}

void Fan::setAngle(double radians) {
    InteractiveElement::setAngle(radians);
    placeTunnel();
}

void Fan::placeTunnel() {
    // The fan can be moved or turned before initialize has loaded the tunnel.
    if (!_airTunnel) return;
    _airTunnel->setAngle(angle());
    // Half of both heights puts the tunnel's lower edge on the fan's top edge.
    _airTunnel->setPosition(position() + upAxis(angle()) * ((size().y + _airTunnel->size().y) / 2));
}
