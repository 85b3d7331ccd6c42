/*
 * Keeps things that belong together in one list, splits them into subgroups by what lies on which
 * moving element, and moves them as one when a member is dragged. Adding a member may also make it
 * one end of the set's link; the two ends know each other by id. A drag moves the subgroup;
 * afterwards a smoker's obstacle is turned towards it, while dragging a stretcher's handle turns
 * the stretcher instead. Members are held weakly, so the moving code checks that they still exist.
 */
#include "level/editor_object_set.h"

#include "level/entity_manager.h"
#include "level/interactive_element.h"
#include "level/render_entity.h"
#include "level/rotating_point.h"
#include "level/smoker.h"
#include "level/stretcher.h"
#include "level/teleport_zone.h"
#include "level/world.h"

#include <algorithm>

namespace {

// Numbers outside 0 to 1000 count as no subgroup, which also bounds how far join can grow the
// list.
constexpr int MAX_SUBGROUP = 1000;
constexpr double SHORTEST_WAY = 0.0001;  // physics units: a shorter one has no direction

template <class T>
bool is(Entity* entity) {
    return as<T>(entity);
}

// Whom a kind of set links to whom.
struct Link {
    bool (*isFirst)(Entity*);
    bool (*isSecond)(Entity*);
};
Link linkOf(EditorObjectSet::Kind kind) {
    switch (kind) {
        case EditorObjectSet::Kind::TeleportPair:
            return {is<TeleportZone>, is<TeleportZone>};
        case EditorObjectSet::Kind::Smoker:
            return {is<Smoker>, is<Obstacle>};
        case EditorObjectSet::Kind::Stretcher:
            return {is<RotatingPoint>, is<Stretcher>};
        default:
            // A plain set matches nobody, so its members get no new ids.
            return {[](Entity*) { return false; }, [](Entity*) { return false; }};
    }
}

// Turns the lower side of a thing into a direction.
double downwardAngle(Point way) {
    // Zero is straight down, as y grows downwards. A way to the right, (1, 0), gives -90 degrees,
    // and one to the left gives 90.
    return std::atan2(-way.x, way.y);
}

bool hasSubgroup(const Entity* entity) {
    return entity->objectSetSubgroupIndex() >= 0 && entity->objectSetSubgroupIndex() <= MAX_SUBGROUP;
}

}  // namespace

void EditorObjectSet::addEntities(const std::vector<Entity*>& entities) {
    // All are appended before any grouping, since calculateSubgroups works on the whole list, with
    // the earlier members in it.
    for (Entity* entity : entities) append(entity);
    if (!std::ranges::all_of(entities, hasSubgroup)) return calculateSubgroups();
    for (Entity* entity : entities) join(entity, entity->objectSetSubgroupIndex());
}

void EditorObjectSet::addEntity(Entity* entity, int subgroup) {
    append(entity);
    if (subgroup < 0 || subgroup > MAX_SUBGROUP) return calculateSubgroups();
    join(entity, subgroup);
}

void EditorObjectSet::join(Entity* entity, int subgroup) {
    // Opens the groups in between as well: joining 3 in an empty list leaves 0 to 2 empty.
    if (_entitySubGroups.size() <= size_t(subgroup)) _entitySubGroups.resize(size_t(subgroup) + 1);
    _entitySubGroups[size_t(subgroup)].push_back(entity);
}

void EditorObjectSet::append(Entity* entity) {
    if (auto* object = as<PhysicEntity>(entity)) link(object);
    _entityArray.push_back(entity);
    if (auto* element = as<InteractiveElement>(entity)) _name += element->renderEntity()->assetName();
}

void EditorObjectSet::link(PhysicEntity* entity) {
    const Link link = linkOf(_kind);
    // The first match takes the first end. Two teleport zones pass both tests, so the second one
    // falls to the other end. Further matches are left out and keep their ids.
    if (!_linkedObject1 && link.isFirst(entity)) {
        _linkedObject1 = entity;
    } else if (!_linkedObject2 && link.isSecond(entity)) {
        _linkedObject2 = entity;
    } else {
        return;
    }
    entity->setId(_world->entityManager()->getNextEntityID());
    // The link waits for the second end: each needs the other's new id.
    if (!_linkedObject1 || !_linkedObject2) return;
    _linkedObject1->setLinkId(_linkedObject2->id());
    _linkedObject2->setLinkId(_linkedObject1->id());
}

void EditorObjectSet::calculateSubgroups() {
    _entitySubGroups.clear();
    // What lies on nothing would be bound to a stranger at the next load by the number of its old group.
    for (const Weak<Entity>& member : _entityArray) member->setObjectSetSubgroupIndex(-1);
    // The number is read before the group is added, so it is the index the group is about to get.
    const auto openSubgroup = [this](Entity* entity) {
        entity->setObjectSetSubgroupIndex(int(_entitySubGroups.size()));
        _entitySubGroups.push_back({entity});
    };
    for (const Weak<Entity>& member : _entityArray) {
        if (as<InteractiveElement>(member.get())) openSubgroup(member.get());
    }
    // Without a moving element nothing can carry anything, so each member becomes a group of its
    // own.
    if (_entitySubGroups.empty()) {
        for (const Weak<Entity>& member : _entityArray) openSubgroup(member.get());
        return;
    }
    for (size_t group = 0; group < _entitySubGroups.size(); ++group) {
        // The element opened its group and is therefore in front of it.
        const auto* element = as<InteractiveElement>(_entitySubGroups[group].front().get());
        for (const Weak<Entity>& member : _entityArray) {
            if (as<InteractiveElement>(member.get()) || !element->intersectEntity(member.get())) continue;
            // A thing that lies on two elements joins both groups, and its stored number is that
            // of the later one. A thing on none keeps -1.
            _entitySubGroups[group].push_back(member);
            member->setObjectSetSubgroupIndex(int(group));
        }
    }
}

void EditorObjectSet::findAndRemoveEntity(Entity* entity) {
    std::erase(_entityArray, entity);
    // An emptied group stays in the list, so that the numbers of the groups behind it still hold.
    for (Members& subgroup : _entitySubGroups) std::erase(subgroup, entity);
}

int EditorObjectSet::getEntitySubgroupIndex(const Entity* entity) const {
    // The first group that has it wins, also for a thing that lies on two elements.
    const auto found =
        std::find_if(_entitySubGroups.begin(), _entitySubGroups.end(), [&](const Members& subgroup) {
            return std::find(subgroup.begin(), subgroup.end(), entity) != subgroup.end();
        });
    return found == _entitySubGroups.end() ? -1 : int(found - _entitySubGroups.begin());
}

EditorObjectSet::Members EditorObjectSet::getEntitySubgroup(const Entity* entity) const {
    const int index = getEntitySubgroupIndex(entity);
    return index < 0 ? Members() : _entitySubGroups[size_t(index)];
}

Rect EditorObjectSet::bounds() const {
    Rect bounds;
    for (const Weak<Entity>& member : _entityArray) {
        // Positions are centres: one at (5, 5) with size (2, 4) has its corner at (4, 3).
        const Point corner = member->position() - member->size() * 0.5;
        bounds = bounds.united({corner.x, corner.y, member->size().x, member->size().y});
    }
    return bounds;
}

void EditorObjectSet::moveObjectSet(Point point, Entity* dragged) {
    if (_kind == Kind::Stretcher) return moveStretcher(point, dragged);
    moveSubgroup(point, dragged);
    // Turned after the move, because the angle comes from the new places.
    if (_kind == Kind::Smoker && _linkedObject1 && _linkedObject2) turnSquirter();
}

// A stretcher takes its handle along, too. What lies on both of them goes the way once.
EditorObjectSet::Members EditorObjectSet::movedWith(const Entity* dragged) const {
    Members moved = getEntitySubgroup(dragged);
    const PhysicEntity *handle = _linkedObject1.get(), *stretcher = _linkedObject2.get();
    if (_kind != Kind::Stretcher || !handle || dragged != stretcher) return moved;
    for (const Weak<Entity>& member : getEntitySubgroup(handle)) {
        // A member taken twice would be shifted twice.
        if (std::ranges::find(moved, member) == moved.end()) moved.push_back(member);
    }
    return moved;
}

// A thing that lies on no element of its set moves alone.
void EditorObjectSet::moveSubgroup(Point point, Entity* dragged) {
    const Point shift = point - dragged->position();
    for (const Weak<Entity>& member : movedWith(dragged)) {
        // The dragged one is left out here and set to the exact point below, which also moves it
        // when it has no subgroup.
        if (member && member != dragged) member->setPosition(member->position() + shift);
    }
    dragged->setPosition(point);
}

// Its lower side faces the smoker.
void EditorObjectSet::turnSquirter() {
    const Point way = _linkedObject1->position() - _linkedObject2->position();
    // When the two lie on each other there is no direction, and the old angle stays.
    if (way.length() > SHORTEST_WAY) _linkedObject2->setAngle(downwardAngle(way));
}

// The handle turns the stretcher. The house and the gap move with it by themselves.
void EditorObjectSet::moveStretcher(Point point, Entity* dragged) {
    PhysicEntity *handle = _linkedObject1.get(), *stretcher = _linkedObject2.get();
    if (handle && stretcher && dragged == handle) return turnStretcher(point);
    // Other members of a stretcher's set can't be dragged by themselves, nor can a handle without
    // its stretcher.
    if (dragged != stretcher) return;
    // At the new place a turn that was refused before may fit.
    _blockedDirections.clear();
    moveSubgroup(point, stretcher);
}

void EditorObjectSet::turnStretcher(Point point) {
    PhysicEntity *handle = _linkedObject1.get(), *stretcher = _linkedObject2.get();
    const Point way = point - stretcher->position();
    if (way.length() <= SHORTEST_WAY) return;
    // Brings the angle into 0 to 360 degrees. The full turn is added first because fmod keeps the
    // sign: -90 becomes 270.
    const double angle = std::fmod(downwardAngle(way) + 2 * M_PI, 2 * M_PI);
    const int direction = angle > handle->angle() ? 1 : -1;
    if (angle == handle->angle() || _blockedDirections.contains(direction)) return;

    StretchHouse* house = as<Stretcher>(stretcher)->housePart();
    const double distance = (handle->position() - stretcher->position()).length();
    const Point middle =  // of the stretcher, once it is turned
        house ? house->position() - as<Stretcher>(stretcher)->wayToHouse(angle) : stretcher->position();
    // The pointer gives only the direction, the handle keeps its distance: with the handle 3 units
    // from the middle and the pointer 6 units straight below, it goes 3 units below.
    const Point place = middle + way * (distance / way.length());
    // Both questions come before the first change, so a refused turn leaves everything as it was.
    if ((house && !house->canAngleEditor(angle)) || !hasRoomOnHandle(place - handle->position())) {
        _blockedDirections.insert(direction);  // until it turns the other way
        return;
    }
    _blockedDirections.clear();
    if (house) house->angleEditor(angle);
    handle->setAngle(angle);
    // Comes last, as it measures the shift from the handle's old place. What lies on the handle is
    // moved along but not turned.
    moveSubgroup(place, handle);
}

// The handle itself may leave the level, but takes nothing out of it.
bool EditorObjectSet::hasRoomOnHandle(Point shift) const {
    // Tests the places that moveSubgroup would give them, and one member outside is enough to
    // refuse the turn.
    return std::ranges::all_of(getEntitySubgroup(_linkedObject1.get()), [&](const Weak<Entity>& member) {
        return !member || member == _linkedObject1.get() ||
               _world->isWithinWorldBounds(member->position() + shift, member->editorExtents());
    });
}
