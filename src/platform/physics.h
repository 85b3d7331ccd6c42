#pragma once

#include "platform/geometry.h"
#include "platform/object.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

// Rigid bodies in units and radians, y pointing down like the screen's.
//
// While the world steps, contact handlers may ask for anything: moves, switches,
// impulses, new and destroyed bodies are kept and applied right after the step,
// in their order. What a handler reads is the state during the step.

class Body;
class Fixture;
class PhysicsWorld;
class b2Body;
class b2Fixture;

enum class BodyKind { Static, Kinematic, Dynamic };

struct ContactFilter {
    uint16_t category = 1;
    uint16_t mask = 0xffff;
    int16_t group = 0;  // equal and above 0: always touch; equal and below: never
    bool operator==(const ContactFilter&) const = default;
};

struct FixtureShape {
    enum Kind { Box, Circle } kind = Box;
    double width = 1, height = 1;  // a circle's diameter is its width
    double density = 1;
    double friction = 0.2;
    double restitution = 0;
    bool sensor = false;
    std::string tag;
    ContactFilter filter;
};

struct Contact {
    Fixture* a;
    Fixture* b;
    std::optional<Point> point;  // the first point where they touch; sensors have none
};

// A shape of a body. It belongs to the body and ends with it.
class Fixture final : public Object {
public:
    Body* body() const { return _body.get(); }
    const FixtureShape& shape() const { return _shape; }
    const std::string& tag() const { return _shape.tag; }
    bool isSensor() const { return _shape.sensor; }

    void setTag(std::string tag) { _shape.tag = std::move(tag); }
    void setSensor(bool sensor);
    void setFilter(const ContactFilter& filter);
    bool contains(Point world) const;  // exact, not just its box

private:
    friend class Body;
    friend class PhysicsWorld;
    Fixture(Body* body, FixtureShape shape) : _body(body), _shape(std::move(shape)) {}

    Weak<Body> _body;
    FixtureShape _shape;
    b2Fixture* _b2Fixture = nullptr;  // null before the end of the step that made it, and once destroyed
};

// A body keeps its world alive, so that it can be used while a level is replaced.
// It ends with its last handle, but then quietly: only destroy() tells the contact
// handlers that it no longer touches anything.
class Body final : public Object {
public:
    ~Body() override;

    PhysicsWorld* world() const { return _world.get(); }
    void destroy();  // with its fixtures and joints; the handle stays usable and does nothing

    Point position() const;
    double angle() const;  // not wrapped
    Point linearVelocity() const;
    double angularVelocity() const;
    double mass() const;
    BodyKind kind() const;
    bool isAwake() const;
    bool isActive() const;  // an inactive body touches nothing and is not found by queries

    void setPosition(Point position);
    void setAngle(double radians);
    void setLinearVelocity(Point velocity);
    void setAngularVelocity(double velocity);
    void setAwake(bool awake);  // sending a body to sleep stops it
    void setActive(bool active);
    void setKind(BodyKind kind);
    void setBullet(bool bullet);       // tested along its whole way: for fast bodies and thin shapes
    void applyImpulse(Point impulse);  // at the centre of mass; wakes the body

    Point localPoint(Point world) const;

    // Null when a size is not finite and above zero.
    Ref<Fixture> addFixture(const FixtureShape& shape);
    void removeFixtures();
    const std::vector<Ref<Fixture>>& fixtures() const { return _fixtures; }  // newest first

    // Pins the body to the world at a point; the angles are counted from now.
    void pinToGround(Point world, double lowerAngle, double upperAngle, bool limited);
    void unpin();  // pulls out all its pins

    const std::string& tag() const { return _tag; }
    void setTag(std::string tag) { _tag = std::move(tag); }
    Object* owner() const { return _owner.get(); }  // the game's object that the body moves
    void setOwner(Object* owner) { _owner = owner; }

private:
    friend class Fixture;
    friend class PhysicsWorld;
    Body(PhysicsWorld* world, Point position, double angle);

    template <class Change>
    void change(Change change);

    Ref<PhysicsWorld> _world;
    b2Body* _b2Body = nullptr;  // null before the end of the step that made it, and once destroyed
    Point _position;            // read while there is no _b2Body
    double _angle;
    bool _destroyed = false;
    std::vector<Ref<Fixture>> _fixtures;
    std::string _tag;
    Weak<Object> _owner;
};

class PhysicsWorld final : public Object {
public:
    explicit PhysicsWorld(Point gravity);
    ~PhysicsWorld() override;

    Ref<Body> createBody(BodyKind kind, Point position, double angle);

    // Begin and end of a touch, told during the step. What ends because a body is
    // destroyed, switched off or changed is told at once.
    using ContactHandler = std::function<void(const Contact&)>;
    void setContactHandlers(ContactHandler begin, ContactHandler end);

    void step(double seconds, int velocityIterations, int positionIterations);
    bool isStepping() const;
    // Runs at once, or after the step that is under way and all changes asked for in it.
    void afterStep(std::function<void()> action);

    // Fixtures whose boxes meet the rectangle, until the visitor returns false.
    void query(const Rect& area, const std::function<bool(Fixture&)>& visitor);

    int bodyCount() const;

private:
    friend class Body;
    friend class Fixture;
    struct Inner;
    std::unique_ptr<Inner> _inner;
};
