/*
 * Puts bodies and fixtures on top of Box2D. Whatever alters a body is wrapped into a lambda and
 * given to Body::change, which passes it to the world; it takes effect only if the engine's body
 * exists when its turn comes. Getters read the engine's body directly and answer with stored or
 * neutral values while there is none. Engine fixtures point back to their Fixture through user
 * data without holding it, so the two sides have to be parted before either goes.
 */
#include "platform/physics_engine.h"

namespace {

// The engine's own tolerance: it aborts on a box that is much smaller.
constexpr double SMALLEST = 0.01;

bool isSize(double size) {
    return size > 0 && isUsable(size);
}

// Box2D takes half sizes and radii: a size of 2 gives 1, while 0.001 is lifted to 0.01 and gives
// 0.005.
float halfOf(double size) {
    return float(std::max(size, SMALLEST) / 2);
}

// Not a number fails the comparison and becomes 0, as negative values do.
float atLeastZero(double value) {
    return value > 0 && isUsable(value) ? float(value) : 0;
}

b2Filter toEngine(const ContactFilter& filter) {
    b2Filter result;
    result.categoryBits = filter.category;
    result.maskBits = filter.mask;
    result.groupIndex = filter.group;
    return result;
}

b2Fixture* createFixture(b2Body& body, const FixtureShape& shape, Fixture* owner) {
    // The definition merely points to its shape, so both candidates live out here until
    // CreateFixture has copied the one in use.
    b2PolygonShape box;
    b2CircleShape circle;
    b2FixtureDef definition;
    if (shape.kind == FixtureShape::Box) {
        box.SetAsBox(halfOf(shape.width), halfOf(shape.height));
        definition.shape = &box;
    } else {
        circle.m_radius = halfOf(shape.width);
        definition.shape = &circle;
    }
    definition.density = atLeastZero(shape.density);
    definition.friction = atLeastZero(shape.friction);
    definition.restitution = atLeastZero(shape.restitution);
    definition.isSensor = shape.sensor;
    definition.filter = toEngine(shape.filter);
    definition.userData.pointer = reinterpret_cast<uintptr_t>(owner);
    return body.CreateFixture(&definition);
}

// A sensor's touches have no points, and the engine aborts when it finds such a
// touch between solid fixtures. It looks at the touches of sleeping bodies only
// once they are awake, so until then it shall pass over them.
void switchSensor(b2Fixture& fixture, bool sensor) {
    fixture.SetSensor(sensor);
    for (b2ContactEdge* edge = fixture.GetBody()->GetContactList(); edge; edge = edge->next) {
        // This lasts until the engine next updates the touch, which enables it again.
        edge->contact->SetEnabled(false);
    }
}

}  // namespace

void Fixture::setSensor(bool sensor) {
    if (!_body) return;
    // The handle keeps the fixture alive until the change is made. Its engine part is looked up
    // only then, as an earlier change may have made or destroyed it.
    _body->change([fixture = Ref<Fixture>(this), sensor](b2Body&) {
        fixture->_shape.sensor = sensor;
        if (fixture->_b2Fixture) switchSensor(*fixture->_b2Fixture, sensor);
    });
}

void Fixture::setFilter(const ContactFilter& filter) {
    if (!_body) return;
    _body->change([fixture = Ref<Fixture>(this), filter](b2Body&) {
        // The exchange stores the new filter and returns the old one. Equal filters end here and
        // spare the engine from checking all touches of the fixture again.
        if (std::exchange(fixture->_shape.filter, filter) == filter) return;
        if (fixture->_b2Fixture) fixture->_b2Fixture->SetFilterData(toEngine(filter));
    });
}

bool Fixture::contains(Point world) const {
    return _b2Fixture && isUsable(world) && _b2Fixture->TestPoint(toEngine(world));
}

Body::Body(PhysicsWorld* world, Point position, double angle)
    : _world(world), _position(position), _angle(angle) {}

Body::~Body() {
    if (!_b2Body) return;
    // Cleared at once, although the engine's body may outlast this object until the step is over:
    // touches told in the meantime find no Fixture and are passed over.
    for (b2Fixture* fixture = _b2Body->GetFixtureList(); fixture; fixture = fixture->GetNext()) {
        fixture->GetUserData().pointer = 0;
    }
    for (const Ref<Fixture>& fixture : _fixtures) fixture->_b2Fixture = nullptr;
    PhysicsWorld::Inner& inner = *_world->_inner;
    // Takes the engine's body by value, since this object is gone when a delayed change runs.
    inner.change([&inner, body = _b2Body] { inner.world.DestroyBody(body); });
}

// The body stays alive until the change is made; a change that a destroyed body
// still had before it is passed over.
template <class Change>
void Body::change(Change change) {
    if (_destroyed) return;
    _world->_inner->change([body = Ref<Body>(this), change] {
        // Looked up now and not when the change was asked for: during a step, the change that
        // creates the engine's body may still have been waiting ahead of this one.
        if (body->_b2Body) change(*body->_b2Body);
    });
}

void Body::destroy() {
    change([this](b2Body& body) {
        // The last place is kept for the getters. _b2Body and the fixtures' pointers are cleared
        // only after DestroyBody, so contact handlers called by it can still read the body.
        _position = position();
        _angle = angle();
        _world->_inner->world.DestroyBody(&body);
        _b2Body = nullptr;
        for (const Ref<Fixture>& fixture : _fixtures) fixture->_b2Fixture = nullptr;
    });
    // Comes last, because change() refuses everything once this is set. Changes asked for earlier
    // in the step are still made.
    _destroyed = true;
}

Point Body::position() const {
    return _b2Body ? fromEngine(_b2Body->GetPosition()) : _position;
}

double Body::angle() const {
    return _b2Body ? _b2Body->GetAngle() : _angle;
}

Point Body::linearVelocity() const {
    return _b2Body ? fromEngine(_b2Body->GetLinearVelocity()) : Point{};
}

double Body::angularVelocity() const {
    return _b2Body ? _b2Body->GetAngularVelocity() : 0;
}

double Body::mass() const {
    return _b2Body ? _b2Body->GetMass() : 0;
}

BodyKind Body::kind() const {
    // The cast needs BodyKind to list its values in the order of b2BodyType.
    return _b2Body ? BodyKind(_b2Body->GetType()) : BodyKind::Static;
}

bool Body::isAwake() const {
    return _b2Body && _b2Body->IsAwake();
}

bool Body::isActive() const {
    return _b2Body && _b2Body->IsEnabled();
}

void Body::setPosition(Point position) {
    if (!isUsable(position)) return;
    // The angle is read when the change is made, so a setAngle before it in the same step isn't
    // undone.
    change([position](b2Body& body) { body.SetTransform(toEngine(position), body.GetAngle()); });
}

void Body::setAngle(double radians) {
    if (!isUsable(radians)) return;
    change([radians](b2Body& body) { body.SetTransform(body.GetPosition(), float(radians)); });
}

void Body::setLinearVelocity(Point velocity) {
    if (!isUsable(velocity)) return;
    change([velocity](b2Body& body) { body.SetLinearVelocity(toEngine(velocity)); });
}

void Body::setAngularVelocity(double velocity) {
    if (!isUsable(velocity)) return;
    change([velocity](b2Body& body) { body.SetAngularVelocity(float(velocity)); });
}

void Body::setAwake(bool awake) {
    change([awake](b2Body& body) { body.SetAwake(awake); });
}

void Body::setActive(bool active) {
    change([active](b2Body& body) { body.SetEnabled(active); });
}

void Body::setKind(BodyKind kind) {
    change([kind](b2Body& body) { body.SetType(toEngine(kind)); });
}

void Body::setBullet(bool bullet) {
    change([bullet](b2Body& body) { body.SetBullet(bullet); });
}

void Body::applyImpulse(Point impulse) {
    if (!isUsable(impulse)) return;
    change([impulse](b2Body& body) { body.ApplyLinearImpulseToCenter(toEngine(impulse), true); });
}

Point Body::localPoint(Point world) const {
    // Applies the inverse of the body's transform: with the body at (10, 5) and angle 0, the point
    // (12, 5) becomes (2, 0).
    const b2Transform here(toEngine(position()), b2Rot(float(angle())));
    return fromEngine(b2MulT(here, toEngine(world)));
}

Ref<Fixture> Body::addFixture(const FixtureShape& shape) {
    if (!isSize(shape.width) || (shape.kind == FixtureShape::Box && !isSize(shape.height))) return nullptr;
    const auto fixture = Ref<Fixture>::adopt(new Fixture(this, shape));
    // A destroyed body still gives a handle, but one that joins neither the list nor the engine.
    if (_destroyed) return fixture;
    // Listed at once, while the engine's part may have to wait for the end of the step.
    _fixtures.insert(_fixtures.begin(), fixture);
    change([fixture](b2Body& body) {
        fixture->_b2Fixture = createFixture(body, fixture->_shape, fixture.get());
    });
    return fixture;
}

void Body::removeFixtures() {
    if (_destroyed) return;
    // The list is empty at once, and fixtures added later in the step are not affected. The
    // handles in removed keep the old ones alive while the engine tells of their ending touches.
    change([removed = std::exchange(_fixtures, {})](b2Body& body) {
        for (const Ref<Fixture>& fixture : removed) {
            body.DestroyFixture(fixture->_b2Fixture);
            fixture->_b2Fixture = nullptr;
        }
    });
}

void Body::pinToGround(Point world, double lowerAngle, double upperAngle, bool limited) {
    if (!isUsable(world) || !isUsable(lowerAngle, upperAngle)) return;
    change([this, world, lowerAngle, upperAngle, limited](b2Body& body) {
        PhysicsWorld::Inner& inner = *_world->_inner;
        b2RevoluteJointDef pin;
        // With the ground as the first body, the joint's angle is the turn of this body and not
        // its opposite.
        pin.Initialize(inner.ground, &body, toEngine(world));
        pin.enableLimit = limited;
        // Limits given the wrong way round are put in order, as the engine needs the lower one
        // first.
        pin.lowerAngle = float(std::min(lowerAngle, upperAngle));
        pin.upperAngle = float(std::max(lowerAngle, upperAngle));
        inner.world.CreateJoint(&pin);
    });
}

void Body::unpin() {
    // Destroying a joint frees its list entry, so each round starts from the head of the list
    // again.
    change([this](b2Body& body) {
        while (b2JointEdge* pin = body.GetJointList()) _world->_inner->world.DestroyJoint(pin->joint);
    });
}
