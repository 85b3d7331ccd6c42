#include "platform/log.h"
#include "platform/physics_engine.h"

// The engine counts angles from the x towards the y axis, which is clockwise on a
// screen, and has no other idea of up. It takes units for metres: a body gets
// through at most 2 units a step, and one that arrives with less than 1 unit a
// second doesn't bounce.

PhysicsWorld::Inner::Inner(PhysicsWorld* owned, Point gravity)
    : owner(owned), world(isUsable(gravity) ? toEngine(gravity) : b2Vec2_zero) {
    const b2BodyDef unmoving;
    ground = world.CreateBody(&unmoving);
    world.SetContactListener(this);
}

// Changes may ask for more, which comes after all that was asked for before.
void PhysicsWorld::Inner::makeChanges() {
    for (size_t i = 0; i < changes.size(); ++i) std::exchange(changes[i], nullptr)();
    changes.clear();
}

void PhysicsWorld::Inner::runActions() {
    for (const auto& action : std::exchange(actions, {})) guarded("an action after the step", action);
}

void PhysicsWorld::Inner::tell(const ContactHandler& handler, b2Contact* contact) {
    const auto fixtureOf = [](b2Fixture* fixture) {
        return Ref<Fixture>(reinterpret_cast<Fixture*>(fixture->GetUserData().pointer));
    };
    // Both stay alive while the handler lets go of them.
    const Ref<Fixture> a = fixtureOf(contact->GetFixtureA()), b = fixtureOf(contact->GetFixtureB());
    if (!handler || !a || !b) return;
    const Ref<Body> bodyOfA = a->body(), bodyOfB = b->body();

    Contact told{a.get(), b.get(), {}};
    if (contact->GetManifold()->pointCount > 0) {
        b2WorldManifold manifold;
        contact->GetWorldManifold(&manifold);
        told.point = fromEngine(manifold.points[0]);
    }
    guarded("a contact handler", [&] { handler(told); });
}

PhysicsWorld::PhysicsWorld(Point gravity) : _inner(std::make_unique<Inner>(this, gravity)) {}

PhysicsWorld::~PhysicsWorld() = default;

Ref<Body> PhysicsWorld::createBody(BodyKind kind, Point position, double angle) {
    if (!isUsable(position) || !isUsable(angle)) position = {}, angle = 0;
    const auto body = Ref<Body>::adopt(new Body(this, position, angle));
    _inner->change([this, body, kind] {
        b2BodyDef definition;
        definition.type = toEngine(kind);
        definition.position = toEngine(body->_position);
        definition.angle = float(body->_angle);
        body->_b2Body = _inner->world.CreateBody(&definition);
    });
    return body;
}

void PhysicsWorld::setContactHandlers(ContactHandler begin, ContactHandler end) {
    _inner->change([this, begin = std::move(begin), end = std::move(end)] {
        _inner->begin = begin;
        _inner->end = end;
    });
}

void PhysicsWorld::step(double seconds, int velocityIterations, int positionIterations) {
    if (isStepping() || !(seconds > 0) || !isUsable(seconds)) return;
    _inner->work([&] { _inner->world.Step(float(seconds), velocityIterations, positionIterations); });
}

bool PhysicsWorld::isStepping() const {
    return _inner->working;
}

void PhysicsWorld::afterStep(std::function<void()> action) {
    if (!isStepping()) return action();
    _inner->actions.push_back(std::move(action));
}

void PhysicsWorld::query(const Rect& area, const std::function<bool(Fixture&)>& visitor) {
    if (!isUsable(area.x, area.y, area.right(), area.bottom())) return;

    struct Finder final : b2QueryCallback {
        b2AABB area;
        std::vector<Ref<Fixture>> found;

        bool ReportFixture(b2Fixture* fixture) override {
            // The engine looks at boxes with a margin around them.
            b2AABB exact;
            fixture->GetShape()->ComputeAABB(&exact, fixture->GetBody()->GetTransform(), 0);
            auto* known = reinterpret_cast<Fixture*>(fixture->GetUserData().pointer);
            if (known && b2TestOverlap(exact, area)) found.push_back(known);
            return true;
        }
    } finder;
    finder.area = {toEngine({area.x, area.y}), toEngine({area.right(), area.bottom()})};
    _inner->world.QueryAABB(&finder, finder.area);
    // Only now, so that the visitor may change the world.
    for (const Ref<Fixture>& fixture : finder.found) {
        if (fixture->_b2Fixture && fixture->body() && !visitor(*fixture)) return;
    }
}

int PhysicsWorld::bodyCount() const {
    return _inner->world.GetBodyCount() - 1;  // without the ground
}
