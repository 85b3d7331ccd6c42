/*
 * Measures a played level in three ways: its physics against Box2D alone, its whole frame against
 * physics and drawing alone, and its memory over 200 rounds of loading and closing. launch() loads
 * the level and shoots with the pointer, so that things are in motion. BareLevel then copies the
 * bodies and pins into a Box2D world of its own. It must be made after launch(), so that both
 * sides start from the same state.
 */
#include "../tests/level/level_fixture.h"
#include "hidden_window.h"
#include "level/chapter_objects.h"
#include "level/door.h"
#include "level/gomble.h"
#include "measure.h"
#include "platform/sdl_canvas.h"

#include <box2d/box2d.h>

namespace {

constexpr int STEPS_AT_ONCE = 200;
constexpr const char* BUSIEST = "try/obstacle";

void launch(LevelFixture& level) {
    level.loadPackaged(BUSIEST);
    level.step(10);
    // Turns the entrance's position into pointer coordinates, 30 to a unit: (5, 2) becomes (150,
    // 60).
    const Point platform = level.entities().getEntrance()->position() * 30;
    level.app.pointers().press(platform);
    level.app.pointers().move(platform + Point{-20, 100});
    // Lets the level run once with the pointer held and drawn away, before the release.
    level.step();
    level.app.pointers().release(platform + Point{-20, 100});
}

b2Vec2 vector(Point point) {
    return {float(point.x), float(point.y)};
}

// The bodies of a level in an engine that nothing listens to.
class BareLevel {
public:
    explicit BareLevel(const LevelFixture& level) : _world(vector({0, ChapterObjects::gravity()})) {
        // A default definition gives a static body at the origin. It has no fixtures and serves as
        // the fixed side of the joints.
        b2BodyDef nothing;
        _ground = _world.CreateBody(&nothing);
        // All bodies come before the first pin, as pin() looks them up with at(), which throws for
        // one that wasn't copied.
        for (const Ref<PhysicEntity>& entity : level.entities().entityList()) add(*entity->body());
        for (const Ref<Gomble>& band : level.entities().gombleList()) {
            for (const Peg* peg : {band->firstPeg(), band->secondPeg()})
                pin(*band->plank()->body(), peg->position());
        }
    }
    // Takes the same time step and the same numbers of iterations as the game's side, or the ratio
    // would compare different work.
    void step() { _world.Step(float(World::TIME_STEP), 3, 3); }

private:
    void add(const Body& body) {
        b2BodyDef definition;
        definition.type = typeOf(body.tag());
        definition.position = vector(body.position());
        definition.angle = float(body.angle());
        definition.linearVelocity = vector(body.linearVelocity());
        definition.angularVelocity = float(body.angularVelocity());
        // Box2D skips sleeping bodies, so a copy that woke them would have more to do than the
        // level.
        definition.awake = body.isAwake();
        definition.enabled = body.isActive();
        definition.bullet = body.tag() == "Character";
        // Remembers the copy under the original's address, by which pin() finds it.
        b2Body* copy = _bodies[&body] = _world.CreateBody(&definition);
        for (const Ref<Fixture>& fixture : body.fixtures()) add(*copy, fixture->shape());
    }
    // Tags not named here give kinematic bodies, which move by their velocity and aren't pushed by
    // forces or collisions.
    static b2BodyType typeOf(const std::string& tag) {
        if (tag == "Character" || tag == "Plank" || tag == "ProjectedBall") return b2_dynamicBody;
        return tag == "Wall" || tag == "MagnetZone" ? b2_staticBody : b2_kinematicBody;
    }
    static void add(b2Body& body, const FixtureShape& shape) {
        b2PolygonShape box;
        // Box2D takes half the width and height, so a box 2 wide gets 1. For a circle the width is
        // the diameter.
        box.SetAsBox(float(shape.width / 2), float(shape.height / 2));
        b2CircleShape circle;
        circle.m_radius = float(shape.width / 2);
        b2FixtureDef definition;
        definition.shape = shape.kind == FixtureShape::Box ? static_cast<b2Shape*>(&box) : &circle;
        definition.density = float(shape.density);
        definition.friction = float(shape.friction);
        definition.restitution = float(shape.restitution);
        definition.isSensor = shape.sensor;
        definition.filter.categoryBits = shape.filter.category;
        definition.filter.maskBits = shape.filter.mask;
        definition.filter.groupIndex = shape.filter.group;
        // CreateFixture() copies the shape, so the local ones may go when this method ends.
        body.CreateFixture(&definition);
    }
    void pin(const Body& body, Point place) {
        b2RevoluteJointDef joint;
        // Takes the place in world coordinates. The limits count from the angle the body has at
        // this moment, and 0.26 radians are about 15 degrees to either side.
        joint.Initialize(_ground, _bodies.at(&body), vector(place));
        joint.enableLimit = true;
        joint.lowerAngle = -0.26f;
        joint.upperAngle = 0.26f;
        _world.CreateJoint(&joint);
    }

    b2World _world;
    // Belongs to _world, as do the copies in _bodies: these are plain pointers that nobody here
    // deletes.
    b2Body* _ground;
    std::map<const Body*, b2Body*> _bodies;
};

}  // namespace

double levelStepAgainstBox2d() {
    LevelFixture level;
    // One step is too short to time well, so a measurement takes 200.
    const auto repeat = [](const auto& step) {
        for (int i = 0; i < STEPS_AT_ONCE; ++i) step();
    };
    launch(level);
    BareLevel bare(level);
    // Steps the physics world directly and not through level.step(), which would bring in the rest
    // of the game.
    return timeRatio([&] { repeat([&] { level.world().b2dWorld()->step(World::TIME_STEP, 3, 3); }); },
                     [&] { repeat([&] { bare.step(); }); });
}

double levelFrameAgainstPhysicsAndDrawing() {
    LevelFixture level;
    const HiddenWindow window(1024, 768);
    // Both sides draw the level's own stage, so the drawing costs them alike and the difference
    // lies in the step.
    const auto draw = [&] {
        window.clear();
        SdlCanvas({window.renderer, {}, {0, 0, 1024, 768}}).drawObject(level.app.stage());
        SDL_RenderPresent(window.renderer);
    };
    launch(level);
    BareLevel bare(level);
    constexpr int FRAMES_AT_ONCE = 20;
    return timeRatio(
        [&] {
            for (int i = 0; i < FRAMES_AT_ONCE; ++i) level.step(), draw();
            // Waits within the measured time, or drawing still under way would be charged to the
            // other side.
            window.finish();
        },
        [&] {
            for (int i = 0; i < FRAMES_AT_ONCE; ++i) bare.step(), draw();
            window.finish();
        });
}

double memoryAfterManyLevels() {
    LevelFixture level;
    constexpr int LEVELS = 200;
    double early = 0;
    for (int i = 0; i < LEVELS; ++i) {
        launch(level);
        level.step(100);
        level.close();
        AnimEngine::getInstance().update(0);
        // Taken after 21 levels, when what is loaded once and kept is there already. From then on
        // the memory should stay level: a ratio of 1.02 means 2 percent more at the end.
        if (i == LEVELS / 10) early = usedBytes();
    }
    return usedBytes() / early;
}
