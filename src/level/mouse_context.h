#pragma once

#include "platform/geometry.h"
#include "platform/object.h"

class PhysicEntity;
class World;

// What a pointer does to the thing of a level on which it was pressed. Points are
// in units. Play, the editor and two of the abilities each have their own.
class MouseContext : public Object {
public:
    explicit MouseContext(World* world) : _world(world) {}

    virtual void onMousePress(PhysicEntity*, Point) {}
    virtual void onMouseRelease(PhysicEntity*, Point) {}
    virtual void onMouseMove(PhysicEntity*, Point) {}
    virtual void onMouseHold(PhysicEntity*, Point) {}  // every frame until the release
    virtual void onMouseDoubleClick(PhysicEntity*, Point) {}
    // Every frame of a hold, also over nothing.
    virtual void genericMouseHold(Point) {}

protected:
    World* const _world;
};
