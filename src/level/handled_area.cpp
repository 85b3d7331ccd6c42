/*
 * Keeps a resize handle on one corner of a rectangular area, moving it along with the area and
 * queueing it for deletion when it is replaced or the area is cleaned up.
 */
#include "level/handled_area.h"

#include "level/entity_manager.h"
#include "level/moving_point.h"
#include "level/object_library.h"
#include "level/render_entity.h"
#include "level/world.h"

void HandledArea::cleanUp() {
    world()->entityManager()->deletionList().push_back(_moveSpot.get());
    PhysicEntity::cleanUp();
}

void HandledArea::createMovingPoint(Point position) {
    world()->entityManager()->deletionList().push_back(_moveSpot.get());
    // The position comes in units, while the object is loaded at a place in pixels.
    const Point place = position * physicsScale();
    _moveSpot = as<MovingPoint>(world()->loadPhysicObject(ObjectLibrary::MOVING_POINT, place.x, place.y));
}

void HandledArea::setPosition(Point position) {
    PhysicEntity::setPosition(position);
    refreshMoveSpotPosition();
}

void HandledArea::refreshMoveSpotPosition() {
    if (_moveSpot) _moveSpot->setPosition(corner());
}

Point HandledArea::corner() const {
    // Y grows downwards, so the upper side has the negative half height: an unturned 4 by 2 area
    // at (10, 5) has its corner at (12, 4).
    return position() + turned({size().x / 2, -size().y / 2}, angle());
}

void HandledArea::drawArea(uint32_t color) {
    const Point drawn = size() * physicsScale();
    Graphics& graphics = renderEntity()->sprite()->graphics();
    graphics.clear();
    graphics.lineStyle(0, 0x555555, 0.5);
    graphics.beginFill(color, 0.5);
    // Drawn around the sprite's origin, so the area's position is its centre.
    graphics.drawRect(-drawn.x / 2, -drawn.y / 2, drawn.x, drawn.y);
}
