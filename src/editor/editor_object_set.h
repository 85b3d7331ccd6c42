#pragma once

#include "world/entity.h"

#include <string>
#include <vector>

class PhysicEntity;

// Things that were placed together and stay together: a pair with its band, a
// smoker with its squirter. Dragging a member moves its subgroup.
class EditorObjectSet : public Object {
public:
    explicit EditorObjectSet(World* world) : _world(world) {}

    // Without a subgroup all members are grouped anew: one group for each element that
    // moves, with what lies on it.
    virtual void addEntity(Entity* entity, int subgroup = -1);
    void findAndRemoveEntity(Entity* entity);

    int getEntitySubgroupIndex(const Entity* entity) const;  // -1 when none holds it
    virtual void moveObjectSet(Point point, Entity* dragged);

    const std::vector<Weak<Entity>>& entityArray() const { return _entityArray; }  // as they were added
    const std::vector<std::vector<Weak<Entity>>>& entitySubGroups() const { return _entitySubGroups; }
    const std::string& name() const { return _name; }  // the pictures of its moving elements
    Point position() const { return _position; }
    Point size() const { return _size; }

protected:
    World* world() const { return _world; }
    void moveSubgroup(Point point, Entity* dragged);

private:
    void calculateSubgroups();
    void calculateBounds();

    World* _world;
    std::string _name;
    std::vector<Weak<Entity>> _entityArray;
    std::vector<std::vector<Weak<Entity>>> _entitySubGroups;
    Point _position, _size;
};
