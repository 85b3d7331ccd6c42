/*
 * Places a thing in its world and works out how far it reaches once turned. The corners are taken
 * unturned about the position, then turned, and their bounds go to the world for the check against
 * its edges. The scale, the set's number and that check all read the world pointer without a test,
 * so the world must outlive the entity.
 */
#include "level/entity.h"

#include "level/editor_manager.h"
#include "level/level_element.h"
#include "level/world.h"

Entity::Entity(Point position, Point size, World* world) : _world(world), _position(position), _size(size) {}

void Entity::cleanUp() {
    setObjectSet(nullptr);
}

double Entity::physicsScale() const {
    return _world->physicsScale();
}

void Entity::setObjectSet(EditorObjectSet* set) {
    _objectSet = set;
}

int Entity::objectSetNumber() const {
    return _world->editorManager()->getObjectSetID(objectSet());
}

void Entity::writeObjectSet(LevelElement& element) const {
    if (objectSet()) element.add("objectSet", objectSetNumber());
    // An index of -1 means no subgroup and writes nothing, while 0 is a real one.
    if (_objectSetSubgroupIndex != -1) element.add("objectSetSubgroupIndex", _objectSetSubgroupIndex);
}

Entity::Corners Entity::corners() const {
    const double x = _size.x / 2, y = _size.y / 2;
    return {Point{-x, -y}, Point{x, -y}, Point{x, y}, Point{-x, y}};
}

// Measures from the position to the farthest turned corner on each side. A 4 by 2 box turned by a
// quarter reaches 1 to the left and right and 2 up and down. The first corner seeds the maxima, so
// a shape that lies wholly to one side gets a negative reach on the other.
Entity::Extents Entity::getEditorExtentsAtAngle(double radians) const {
    const Corners all = corners();
    const Point first = turned(all[0], radians);
    Extents extents{-first.x, first.x, -first.y, first.y};
    for (Point corner : all) {
        const Point point = turned(corner, radians);
        extents.left = std::max(extents.left, -point.x);
        extents.right = std::max(extents.right, point.x);
        extents.top = std::max(extents.top, -point.y);
        extents.bottom = std::max(extents.bottom, point.y);
    }
    return extents;
}

bool Entity::isInboundsAtPositionAndAngle(Point position, double radians) const {
    return _world->isWithinWorldBounds(position, getEditorExtentsAtAngle(radians));
}
