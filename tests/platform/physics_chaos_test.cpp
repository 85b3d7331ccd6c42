/*
 * Throws random calls at a physics world to see whether any order of them breaks it. run
 * alternates five calls of act with a step, and act is also reached from contact handlers, queries
 * and actions after a step, so calls nest inside each other. Nothing is checked on the way but
 * surviving; at the end no body may be left.
 */
#include "platform/physics.h"
#include "platform/random.h"

#include <gtest/gtest.h>
#include <limits>

namespace {

// Does something at random to a random body, as an overeager game would: outside
// the step, from contact handlers and from queries.
class Chaos {
public:
    explicit Chaos(uint32_t seed) : _random(seed) {
        // Half of the contacts lead to another act, which may itself step, move or destroy bodies.
        const auto meddle = [this](const Contact&) {
            if (_random.uniform() < 0.5) act();
        };
        _world->setContactHandlers(meddle, meddle);
    }
    // The handlers hold this, and _bodies is destroyed before _world; a contact ending then must
    // not reach act any more.
    ~Chaos() { _world->setContactHandlers(nullptr, nullptr); }

    void run(int steps) {
        while (steps-- > 0) {
            for (int i = 0; i < 5; ++i) act();
            _world->step(1.0 / 30, 3, 3);
        }
        // Gives up the last handles the test has; the world must not keep a body without one.
        _bodies.clear();
        EXPECT_EQ(_world->bodyCount(), 0);
    }

private:
    double number() {
        static const double strange[] = {
            0, -1, 1e-9, 1e9, -1e5, std::nan(""), std::numeric_limits<double>::infinity()};
        // One number in twenty comes from the list, whose seven entries have the indices 0 to 6.
        // The others lie between -3 and 7, so sizes are mostly usable and sometimes negative.
        return _random.uniform() < 0.05 ? strange[_random.between(0, 6)] : _random.uniform() * 10 - 3;
    }
    Point point() { return {number(), number()}; }
    bool coin() { return _random.uniform() < 0.5; }

    void act() {
        // Adds one body per call until there are 20, which also means the list is not empty when
        // an index is drawn below.
        if (_bodies.size() < 20) {
            _bodies.push_back(_world->createBody(BodyKind(_random.between(0, 2)), point(), number()));
            addFixture(*_bodies.back());
        }
        const size_t index = size_t(_random.between(0, int(_bodies.size()) - 1));
        // A handle of its own, not a reference into _bodies: a nested act may erase entries or
        // make the vector grow.
        const Ref<Body> body = _bodies[index];
        switch (_random.between(0, 18)) {
            // The body stays in _bodies, so later calls also meet destroyed ones.
            case 0:
                return body->destroy();
            case 1:
                _bodies.erase(_bodies.begin() + long(index));
                return;
            case 2:
                return body->setPosition(point());
            case 3:
                return body->setAngle(number());
            case 4:
                return body->setLinearVelocity(point() * 5);
            case 5:
                return body->setAngularVelocity(number());
            case 6:
                return body->setAwake(coin());
            case 7:
                return body->setActive(coin());
            case 8:
                return body->setKind(BodyKind(_random.between(0, 2)));
            case 9:
                return body->setBullet(coin());
            case 10:
                return body->applyImpulse(point() * 20);
            case 11:
                return addFixture(*body);
            case 12:
                return body->removeFixtures();
            case 13:
                return body->pinToGround(point(), number(), number(), coin());
            case 14:
                return body->unpin();
            case 15:
                return _world->step(1.0 / 30, 3, 3);
            case 16:
                return _world->afterStep([this] { act(); });
            case 17:
                // The coin decides whether the search goes on after the act.
                return _world->query({0, 0, number(), number()}, [this](Fixture&) { return act(), coin(); });
            default:
                // Walks a copy, since a nested act may change the body's own list of fixtures.
                for (const Ref<Fixture>& fixture : std::vector(body->fixtures())) {
                    fixture->setSensor(coin());
                    fixture->setFilter({.mask = uint16_t(_random.between(0, 3))});
                }
        }
    }
    void addFixture(Body& body) {
        body.addFixture({.kind = coin() ? FixtureShape::Box : FixtureShape::Circle,
                         .width = number(),
                         .height = number(),
                         .density = _random.uniform() + 0.1,
                         .restitution = _random.uniform(),
                         .sensor = coin()});
    }

    Random _random;
    Ref<PhysicsWorld> _world = make<PhysicsWorld>(Point{0, 10});
    std::vector<Ref<Body>> _bodies;
};

TEST(PhysicsChaos, NoOrderOfCallsBreaksTheWorld) {
    for (uint32_t seed = 0; seed < 20; ++seed) {
        // Names the seed in a failure, so that this run can be repeated alone.
        SCOPED_TRACE(seed);
        Chaos(seed).run(100);
    }
}

}  // namespace
