#pragma once

#include "level/entity.h"

#include <set>
#include <string>
#include <vector>

class PhysicEntity;

// Things that were placed together and stay together: a pair with its band, a
// smoker with its squirter. Dragging a member moves its subgroup.
class EditorObjectSet final : public Object {
public:
    // Each kind but the plain one links two of its members by their ids: a pair of
    // teleport zones, a smoker and its squirter, a stretcher and the point that turns it.
    enum class Kind { Plain, TeleportPair, Smoker, Stretcher };

    EditorObjectSet(World* world, Kind kind) : _world(world), _kind(kind) {}

    // Those with a subgroup of their own join that. As soon as one has none, all are
    // grouped anew: a group for each element that moves, with what lies on it.
    void addEntities(const std::vector<Entity*>& entities);
    void addEntity(Entity* entity, int subgroup = -1);
    void findAndRemoveEntity(Entity* entity);

    // What lies on the same element; none for a thing that lies on no element of its set.
    using Members = std::vector<Weak<Entity>>;
    int getEntitySubgroupIndex(const Entity* entity) const;  // -1 for none
    Members getEntitySubgroup(const Entity* entity) const;
    Members movedWith(const Entity* dragged) const;  // itself among them
    void moveObjectSet(Point point, Entity* dragged);

    const Members& entityArray() const { return _entityArray; }  // as they were added
    const std::string& name() const { return _name; }            // the pictures of its moving elements
    Rect bounds() const;                                         // physics units; unturned

private:
    void append(Entity* entity);
    void join(Entity* entity, int subgroup);
    void link(PhysicEntity* entity);
    void calculateSubgroups();
    void moveSubgroup(Point point, Entity* dragged);
    void turnSquirter();
    void moveStretcher(Point point, Entity* dragged);
    void turnStretcher(Point point);
    bool hasRoomOnHandle(Point shift) const;

    World* _world;
    const Kind _kind;
    std::string _name;
    Members _entityArray;
    std::vector<Members> _entitySubGroups;
    Weak<PhysicEntity> _linkedObject1, _linkedObject2;
    std::set<int> _blockedDirections;  // in which a stretcher would leave the level
};
