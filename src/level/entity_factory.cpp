/*
 * Turns a type's name into an object of the matching class, with a plan for its body. Each row of
 * the table joins the name to a maker, the plan and, for a few types, a step that changes the
 * sizes first. Creation looks up the row, adjusts the place, constructs the object and then hands
 * it the plan. Nothing here reads the record or initializes the object: the caller does that
 * afterwards.
 */
#include "level/entity_factory.h"

#include "level/air_tunnel.h"
#include "level/cannon.h"
#include "level/cannon_rotator.h"
#include "level/character.h"
#include "level/door.h"
#include "level/fan.h"
#include "level/magnet_zone.h"
#include "level/moving_point.h"
#include "level/mubos.h"
#include "level/peg.h"
#include "level/plank.h"
#include "level/power_up.h"
#include "level/projected_ball.h"
#include "level/rotating_point.h"
#include "level/smoker.h"
#include "level/stretcher_scale.h"
#include "level/teleport_zone.h"
#include "level/wall.h"
#include "level/world.h"

#include <algorithm>

using namespace EntityLibrary;

namespace {

using Place = EntityFactory::Place;

// Each instance has the same signature whatever the class, so its address fits the table's create
// pointer. A class in the table therefore needs a constructor that takes these four arguments.
template <class T>
Ref<PhysicEntity> makeAt(const Place& place, World* world) {
    return make<T>(place.position, place.size, place.collisionSize, world);
}

// What a record leaves open collides only near its middle.
void forgive(Place& place, const World&) {
    // EntityManager fills a missing collision size from the drawn size with the same factor, so
    // the two compare exactly equal here. A 4 by 2 object then collides as 2 by 1. A record that
    // spells out a collision size equal to its size is halved as well.
    if (place.collisionSize == place.size) place.collisionSize = place.size * 0.5;
}
// Walls stand around the screen, not in the level.
void ignoreZoom(Place& place, const World& world) {
    // The sizes arrive already multiplied by the zoom, so this divides it out again: at zoom 0.5 a
    // width that came in as 3 goes back to 6. The position is left alone, as it never had the zoom
    // in it.
    place.size = place.size * (1 / world.zoom());
    place.collisionSize = place.collisionSize * (1 / world.zoom());
}

// One type's recipe. A null adjust means that the sizes are used as they came.
struct Row {
    const char* type;
    Ref<PhysicEntity> (*create)(const Place& place, World* world);
    BodyPlan plan;
    void (*adjust)(Place& place, const World& world) = nullptr;
};

constexpr BodyKind STATIC = BodyKind::Static, KINEMATIC = BodyKind::Kinematic, DYNAMIC = BodyKind::Dynamic;
constexpr FixtureShape::Kind BOX = FixtureShape::Box, CIRCLE = FixtureShape::Circle;
constexpr BodyPlan::Collision NOTHING = BodyPlan::Nothing, SENSOR = BodyPlan::Sensor, SOLID = BodyPlan::Solid;
constexpr bool BOUND = false;  // the editor deletes it only with what it belongs to

// Some classes make shapes of their own instead: of theirs only the kind counts here.
constexpr Row TABLE[] = {
    {AIR_TUNNEL, makeAt<AirTunnel>, {STATIC, BOX, SOLID, BOUND}},
    {CANNON, makeAt<Cannon>, {KINEMATIC}},
    {CANNON_ROTATOR, makeAt<CannonRotator>, {KINEMATIC}},
    {CANNON_ROTATOR_TRIGGER, makeAt<CannonRotatorTrigger>, {KINEMATIC, BOX, SENSOR, BOUND}},
    {CHARACTER, makeAt<Character>, {DYNAMIC, CIRCLE, SOLID, BOUND}},
    {DOOR, makeAt<Door>, {KINEMATIC}},
    {FAN, makeAt<Fan>, {KINEMATIC, BOX, SENSOR}},
    {MAGNET_ZONE, makeAt<MagnetZone>, {STATIC, CIRCLE, SENSOR, BOUND}},
    {MOVING_POINT, makeAt<MovingPoint>, {KINEMATIC, CIRCLE, NOTHING, BOUND}},
    {MUBOS, makeAt<Mubos>, {KINEMATIC, CIRCLE, SENSOR}},
    {OBSTACLE, makeAt<Obstacle>, {KINEMATIC, BOX, SOLID}, forgive},
    {ORNAMENT, makeAt<Ornament>, {KINEMATIC}},
    {PEG, makeAt<Peg>, {KINEMATIC, CIRCLE, NOTHING, BOUND}},
    {PLANK, makeAt<Plank>, {DYNAMIC, BOX, SOLID, BOUND}},
    {POWER_UP, makeAt<PowerUp>, {KINEMATIC, CIRCLE, SENSOR}},
    {PROJECTED_BALL, makeAt<ProjectedBall>, {DYNAMIC}},
    {ROTATING_POINT, makeAt<RotatingPoint>, {KINEMATIC, CIRCLE, NOTHING, BOUND}},
    {SMOKER, makeAt<Smoker>, {KINEMATIC, BOX, SOLID}},
    {STRETCHER, makeAt<Stretcher>, {KINEMATIC}},
    {STRETCHER_SCALE, makeAt<StretcherScale>, {KINEMATIC}},
    {STRETCH_GAP, makeAt<StretchGap>, {KINEMATIC, BOX, SOLID, BOUND}},
    {STRETCH_HOUSE, makeAt<StretchHouse>, {KINEMATIC, BOX, SOLID}},
    {TELEPORT_ZONE, makeAt<TeleportZone>, {KINEMATIC, BOX, SENSOR}, forgive},
    {WALL, makeAt<Wall>, {STATIC, BOX, SOLID, BOUND}, ignoreZoom},
};

const Row* rowOf(const std::string& type) {
    // The projection yields a char pointer, but comparing it with a std::string compares the text,
    // so the match is exact, including case and spaces.
    const auto* row = std::ranges::find(TABLE, type, &Row::type);
    return row == std::end(TABLE) ? nullptr : row;
}

}  // namespace

// The place is taken by value, so an adjustment stays inside this call.
Ref<PhysicEntity> EntityFactory::create(const std::string& type, Place place, World* world) {
    const Row* row = rowOf(type);
    // An unknown type still gives an object, but a plain one whose plan is not set here.
    if (!row) return makeAt<PhysicEntity>(place, world);
    // This has to come before the constructor, which receives the sizes.
    if (row->adjust) row->adjust(place, *world);
    const Ref<PhysicEntity> entity = row->create(place, world);
    entity->setPlan(row->plan);
    return entity;
}

bool EntityFactory::knows(const std::string& type) {
    return rowOf(type) != nullptr;
}
