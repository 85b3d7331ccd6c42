/*
 * Tests PhysicsWorld, its bodies, fixtures, pins and queries with small scenes built from ball and
 * floor. Gravity is {0, 10}, so y grows downwards and a smaller y is higher up. Much of it
 * concerns changes asked for from within contact handlers, while the world is stepping: they must
 * take effect by the end of the step, in the order given. The rest covers touches, bounces, pins,
 * unusable numbers and how long bodies and worlds live.
 */
#include "platform/physics.h"

#include <gtest/gtest.h>
#include <limits>

namespace {

constexpr double STEP = 1.0 / 30;

struct PhysicsTest : testing::Test {
    Ref<Body> ball(Point position, bool sensor = false) {
        auto body = world->createBody(BodyKind::Dynamic, position, 0);
        body->addFixture({.kind = FixtureShape::Circle, .restitution = 0.5, .sensor = sensor, .tag = "ball"});
        return body;
    }
    // The position is the middle: a floor at {0, 1} has its upper edge at y = 0.5, and a ball at
    // {0, 0} touches it in the first step.
    Ref<Body> floor(Point position) {
        auto body = world->createBody(BodyKind::Static, position, 0);
        body->addFixture({.width = 20, .height = 1, .tag = "floor"});
        return body;
    }
    void steps(int count) {
        while (count-- > 0) world->step(STEP, 3, 3);
    }

    Ref<PhysicsWorld> world = make<PhysicsWorld>(Point{0, 10});
};

TEST_F(PhysicsTest, AContactHandlerMayAskForAnything) {
    struct Case {
        const char* what;
        // Gets the handle itself, not the body, because one case resets it.
        std::function<void(Ref<Body>& ball)> ask;
        std::function<bool(Ref<Body>& ball)> done;
    };
    // Outside the table, since one case creates the body in ask and looks at it in done.
    Ref<Body> made;
    for (
        const Case& c : {
            Case{"move",
                 [](auto& b) {
                     b->setPosition({3, -7});
                 },
                 [](auto& b) {
                     return b->position() == Point{3, -7};
                 }},
            {"the last of two moves",
             [](auto& b) {
                 b->setPosition({3, 3}), b->setPosition({4, -7});
             },
             [](auto& b) {
                 return b->position() == Point{4, -7};
             }},
            {"switch off", [](auto& b) { b->setActive(false); }, [](auto& b) { return !b->isActive(); }},
            {"sleep", [](auto& b) { b->setAwake(false); },
             [](auto& b) { return b->linearVelocity() == Point{}; }},
            {"throw",
             [](auto& b) {
                 // Only this order gives -2: an impulse of -2 times the mass changes the speed by
                 // -2, and a velocity set afterwards would wipe it out.
                 b->setLinearVelocity({}), b->applyImpulse({0, -2 * b->mass()});
             },
             [](auto& b) {
                 return b->linearVelocity() == Point{0, -2};
             }},
            {"create",
             [&](auto& b) {
                 made = b->world()->createBody(BodyKind::Dynamic, {5, 5}, 1);
                 made->addFixture({});
                 made->setAngle(2);
             },
             [&](auto& b) {
                 // Three bodies: the ground, the ball and the new one. Angle 2 replaces the 1 it
                 // was created with.
                 return made->position() == Point{5, 5} && made->angle() == 2 && b->world()->bodyCount() == 3;
             }},
            {"new fixtures", [](auto& b) { b->removeFixtures(), b->addFixture({.width = 4}); },
             [](auto& b) {
                 // A width of 4 reaches 2 to each side, so 1.9 lies inside the new fixture.
                 return b->fixtures().size() == 1 &&
                        b->fixtures()[0]->contains(b->position() + Point{1.9, 0});
             }},
            {"destroy", [](auto& b) { b->destroy(), b->setAngle(1); },
             [](auto& b) { return b->world()->bodyCount() == 1; }},
            {"let go", [](auto& b) { b.reset(); }, [](auto& b) { return !b; }},
        }) {
        SCOPED_TRACE(c.what);
        made.reset();
        world = make<PhysicsWorld>(Point{0, 10});
        const Ref<Body> ground = floor({0, 1});
        Ref<Body> falling = ball({0, 0.001});
        int touched = 0;
        world->setContactHandlers(
            [&](const Contact& contact) {
                // Asks at the first touch only; later steps may bring the bodies together again.
                if (touched++ > 0) return;
                EXPECT_TRUE(world->isStepping());
                EXPECT_TRUE(contact.point);
                c.ask(falling);
            },
            nullptr);
        steps(1);
        EXPECT_EQ(touched, 1);
        EXPECT_TRUE(c.done(falling));
        // Damage done by the request may show only when the world goes on.
        steps(5);
    }
}

TEST_F(PhysicsTest, TheEndOfATouchIsToldHoweverItComes) {
    struct Case {
        const char* what;
        std::function<void(Body&)> end;
    };
    for (const Case& c : {Case{"moved away",
                               [](Body& b) {
                                   b.setPosition({0, -9});
                               }},
                          {"switched off", [](Body& b) { b.setActive(false); }},
                          {"destroyed", [](Body& b) { b.destroy(); }},
                          {"without fixtures", [](Body& b) { b.removeFixtures(); }},
                          {"filtered", [](Body& b) { b.fixtures()[0]->setFilter({.mask = 0}); }}}) {
        SCOPED_TRACE(c.what);
        // The cases share one world. Each leaves it empty, as the end handler destroys both
        // bodies.
        const Ref<Body> ground = floor({0, 1}), falling = ball({0, 0});
        std::string told;
        world->setContactHandlers([&](const Contact&) { told += "begin "; },
                                  [&](const Contact& contact) {
                                      told += "end ";
                                      // Asked for while the engine still works on the end itself.
                                      contact.a->body()->destroy(), contact.b->body()->destroy();
                                  });
        steps(1);
        c.end(*falling);
        // The end may be told at once or in this step, but only one time in all.
        steps(1);
        EXPECT_EQ(told, "begin end ");
        EXPECT_EQ(world->bodyCount(), 0);
    }
}

TEST_F(PhysicsTest, SensorsTellOfATouchWithoutAPointAndStopNobody) {
    const Ref<Body> ground = floor({0, 1}), falling = ball({0, 0}, true);
    int touched = 0;
    // Counts just the touches that come without a point.
    world->setContactHandlers([&](const Contact& contact) { touched += !contact.point; }, nullptr);
    steps(30);
    EXPECT_EQ(touched, 1);
    // Thirty steps are one second, in which a free fall covers about 5 units; a ball held up by
    // the floor would stay near 0.
    EXPECT_GT(falling->position().y, 3);
}

TEST_F(PhysicsTest, AnActionAfterTheStepSeesEveryChangeMade) {
    const Ref<Body> ground = floor({0, 1}), falling = ball({0, 0});
    Point seen;
    world->setContactHandlers(
        [&](const Contact&) {
            // Registered before the move to {3, -3} is asked for, yet run after it. Inside the
            // action a move works at once, as the step is over.
            world->afterStep([&] {
                seen = falling->position();
                falling->setPosition({5, -5});
                EXPECT_EQ(falling->position(), (Point{5, -5}));
            });
            falling->setPosition({3, -3});
        },
        nullptr);
    steps(1);
    EXPECT_EQ(seen, (Point{3, -3}));
}

// Goo that grows back over a resting character, which is then woken by another body.
TEST_F(PhysicsTest, ASensorMayTurnSolidUnderASleepingBody) {
    // The resting ball lies deep in the goo, whose upper edge is at 0.5. Once solid, the goo has
    // to push it out upwards, below y = 0.1.
    const Ref<Body> goo = floor({0, 1}), resting = ball({0, 0.8}), other = ball({0, 0});
    goo->fixtures()[0]->setSensor(true);
    steps(1);
    resting->setAwake(false), other->setAwake(false);
    goo->fixtures()[0]->setSensor(false);
    other->setPosition({0, 0.1});
    // Put to sleep once more, so that the push by the other ball is what wakes it.
    resting->setAwake(false);
    other->applyImpulse({0, 1});
    steps(60);
    EXPECT_LT(resting->position().y, 0.1);
}

// The game's fastest launch against its thinnest band.
TEST_F(PhysicsTest, AFastCharacterBouncesOffAThinBand) {
    // At speed 38 a step covers about 1.27 units, three times the band's thickness. The starts,
    // 0.3 apart, spread over nearly one such stretch, so the band is met at different moments of a
    // step.
    for (const double start : {-5.0, -5.3, -5.6, -5.9, -6.2}) {
        SCOPED_TRACE(start);
        const Ref<Body> band = world->createBody(BodyKind::Dynamic, {0, 0}, 0);
        band->addFixture({.width = 4, .height = 0.4, .restitution = 1});
        // Pinned at both ends, the band can neither fall nor swing, although it is a dynamic body.
        band->pinToGround({-2, 0}, -0.25, 0.25, true);
        band->pinToGround({2, 0}, -0.25, 0.25, true);
        const Ref<Body> character = ball({0, start});
        character->setBullet(true);
        character->setLinearVelocity({0, 38});
        steps(10);
        EXPECT_LT(character->linearVelocity().y, -10);
        EXPECT_LT(character->position().y, 0);
        EXPECT_NEAR(band->position().y, 0, 0.1);
        band->destroy(), character->destroy();
    }
}

TEST_F(PhysicsTest, APinHoldsUntilItIsPulledOrItsBodyEnds) {
    const Ref<Body> sign = world->createBody(BodyKind::Dynamic, {1, 0}, 0);
    sign->addFixture({.width = 2, .height = 0.5});
    // Held at its left end, one unit from its middle, the sign swings down until the upper limit
    // of 0.5 stops it; the distance to the pin stays 1.
    sign->pinToGround({0, 0}, -0.5, 0.5, true);
    steps(120);
    EXPECT_NEAR(sign->angle(), 0.5, 0.05);
    EXPECT_NEAR(sign->position().length(), 1, 0.02);
    sign->unpin();
    steps(30);
    // While pinned, its middle could not sink below 1; a second of free fall adds about 5.
    EXPECT_GT(sign->position().y, 4);
}

TEST_F(PhysicsTest, TheSameInputGivesTheSameFlight) {
    const auto fly = [this] {
        world = make<PhysicsWorld>(Point{0, 10});
        std::vector<Ref<Body>> bodies = {floor({0, 10}), floor({6, 8})};
        for (int i = 0; i < 10; ++i) bodies.push_back(ball({i * 0.7, -i * 0.9}));
        // Sends the last and highest ball back towards the others, so that the flight includes
        // collisions.
        bodies.back()->applyImpulse({-8, 3});
        std::vector<double> way;
        for (int step = 0; step < 200; ++step) {
            steps(1);
            for (const Ref<Body>& body : bodies)
                way.insert(way.end(), {body->position().x, body->position().y, body->angle()});
        }
        return way;
    };
    // Compares the doubles exactly: 200 steps with three numbers for each of 12 bodies, without
    // tolerance.
    EXPECT_EQ(fly(), fly());
}

TEST_F(PhysicsTest, AQueryFindsWhatItsRectangleMeetsAndNothingInactive) {
    // Low covers y from -0.5 to 0.5 and high from 0.48 to 1.48, so they overlap around 0.49. The
    // inactive one lies exactly on low and would show up beside it.
    const Ref<Body> low = floor({0, 0}), high = floor({0, 0.98}), off = floor({0, 0});
    off->setActive(false);
    const auto found = [this](Point point) {
        std::vector<Body*> bodies;
        world->query({point.x - 0.001, point.y - 0.001, 0.002, 0.002}, [&](Fixture& fixture) {
            bodies.push_back(fixture.body());
            fixture.body()->setPosition(fixture.body()->position());  // changes nothing, but may be asked for
            return false;
        });
        return bodies;
    };
    EXPECT_EQ(found({0, 0}), std::vector{low.get()});
    EXPECT_EQ(found({0, 0.49}).size(), 1u);  // both: the first one ends the search
    EXPECT_EQ(found({0, 1.47}), std::vector{high.get()});
    EXPECT_EQ(found({0, 1.55}), std::vector<Body*>{});
}

TEST_F(PhysicsTest, NothingUnmeasurableReachesTheEngine) {
    const double inf = std::numeric_limits<double>::infinity(), nan = std::nan("");
    const Ref<Body> body = ball({1, 2});
    // 1e300 is finite but still far too large, so a test for nan and infinity alone would not be
    // enough.
    for (const double bad : {nan, inf, -inf, 1e300}) {
        body->setPosition({bad, 0}), body->setAngle(bad), body->setLinearVelocity({0, bad});
        body->setAngularVelocity(bad), body->applyImpulse({bad, bad}),
            body->pinToGround({bad, 0}, 0, 0, false);
        EXPECT_FALSE(body->addFixture({.width = bad}));
        // A body is created even so, but at the origin.
        EXPECT_EQ(world->createBody(BodyKind::Dynamic, {bad, 0}, bad)->position(), Point{});
        world->query({bad, bad, 1, 1}, [](Fixture&) { return true; });
        world->step(bad, 3, 3);
    }
    for (const double bad : {0.0, -1.0}) {
        EXPECT_FALSE(body->addFixture({.height = bad}));
        EXPECT_FALSE(body->addFixture({.kind = FixtureShape::Circle, .width = bad}));
    }
    // Tiny sizes are accepted, unlike zero or negative ones, and an unusable density or friction
    // does not prevent the fixture.
    EXPECT_TRUE(body->addFixture({.width = 1e-9, .height = 1e-9, .density = nan, .friction = -1}));
    EXPECT_EQ(body->position(), (Point{1, 2}));
    steps(1);
    // An ordinary step still makes the body fall, so none of the refused values has stuck to it.
    EXPECT_GT(body->position().y, 2);
}

TEST_F(PhysicsTest, ABodyOutlivesItsWorldsOwnerAndItsOwnEnd) {
    const Ref<Body> body = ball({1, 2});
    const Ref<Fixture> fixture = body->fixtures()[0];
    Weak<PhysicsWorld> handle = world;
    // Lets go of the old world, which body belongs to; moving the body there must go on working.
    world = make<PhysicsWorld>(Point{0, 10});
    body->setPosition({3, 4});
    EXPECT_EQ(body->position(), (Point{3, 4}));
    body->destroy();
    // After its end a body keeps its last position and ignores changes.
    body->setPosition({5, 6});
    fixture->setSensor(true);
    EXPECT_EQ(body->position(), (Point{3, 4}));
    EXPECT_FALSE(fixture->contains({3, 4}));
    // The old world still exists, held through the handles to its body and fixture.
    EXPECT_TRUE(handle);
}

}  // namespace
