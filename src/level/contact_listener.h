#pragma once

#include "platform/delegate.h"
#include "platform/physics.h"

class PhysicEntity;

// Tells the rules whom the character or its ghost ball meets and leaves. Most contacts
// of a level are none of their business: things touch each other, and the pointer has
// fixtures of its own.
//
// Handlers run inside the physics step. They may ask anything of bodies: it happens
// right after the step.
class ContactListener final : public Object {
public:
    // The ball, and what it met or left.
    using Handler = Delegate<void(PhysicEntity&, PhysicEntity&)>;

    ContactListener(PhysicsWorld* physics, Handler onStart, Handler onEnd);
    ~ContactListener() override;

    // Where the last band was hit, from its middle along it and across.
    Point contactPointOnGomble() const { return _contactPointOnGomble; }

private:
    void begin(const Contact& contact);
    void end(const Contact& contact);
    bool isRepeated(Body* gomble, Point contactPoint);

    const Ref<PhysicsWorld> _physics;
    const Handler _onStart, _onEnd;
    Weak<Body> _gombleBody;  // the last band that was hit since the character left a platform
    Point _contactPointOnGomble;
};
