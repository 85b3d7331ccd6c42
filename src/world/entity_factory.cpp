/*
 * Makes an entity of the class that belongs to a type name, by looking the name up in a fixed
 * table of creating functions.
 */
#include "world/entity_factory.h"

#include "objects/air_tunnel.h"
#include "objects/cannon.h"
#include "objects/cannon_rotator.h"
#include "objects/character.h"
#include "objects/door.h"
#include "objects/fan.h"
#include "objects/moving_point.h"
#include "objects/mubos.h"
#include "objects/obstacle.h"
#include "objects/peg.h"
#include "objects/plank.h"
#include "objects/projected_ball.h"
#include "objects/rotating_point.h"
#include "objects/smoker.h"
#include "objects/stretcher.h"
#include "objects/teleport_zone.h"
#include "world/entity_library.h"

namespace {

// Gives each class the same signature, so that one kind of function pointer fits all rows. A class
// in the table needs a constructor that takes position, size, collision size and world.
template <class T>
Ref<PhysicEntity> makeAt(const EntityFactory::Place& place, World* world) {
    return make<T>(place.position, place.size, place.collisionSize, world);
}

struct Row {
    const char* type;
    Ref<PhysicEntity> (*create)(const EntityFactory::Place& place, World* world);
};
// A new class needs a row here, or its type is made as a plain PhysicEntity.
constexpr Row TABLE[] = {
    {EntityLibrary::AIR_TUNNEL, makeAt<AirTunnel>},
    {EntityLibrary::CANNON, makeAt<Cannon>},
    {EntityLibrary::CANNON_ROTATOR, makeAt<CannonRotator>},
    {EntityLibrary::CHARACTER, makeAt<Character>},
    {EntityLibrary::DOOR, makeAt<Door>},
    {EntityLibrary::FAN, makeAt<Fan>},
    {EntityLibrary::MOVING_POINT, makeAt<MovingPoint>},
    {EntityLibrary::MUBOS, makeAt<Mubos>},
    {EntityLibrary::OBSTACLE, makeAt<Obstacle>},
    {EntityLibrary::PEG, makeAt<Peg>},
    {EntityLibrary::PLANK, makeAt<Plank>},
    {EntityLibrary::PROJECTED_BALL, makeAt<ProjectedBall>},
    {EntityLibrary::ROTATING_POINT, makeAt<RotatingPoint>},
    {EntityLibrary::SMOKER, makeAt<Smoker>},
    {EntityLibrary::STRETCHER, makeAt<Stretcher>},
    {EntityLibrary::TELEPORT_ZONE, makeAt<TeleportZone>},
};

}  // namespace

Ref<PhysicEntity> EntityFactory::create(const std::string& type, const Place& place, World* world) {
    for (const Row& row : TABLE) {
        if (type == row.type) return row.create(place, world);
    }
    // An unknown type is no error: the object still gets its place and sizes, but no behaviour of
    // a special class.
    return makeAt<PhysicEntity>(place, world);
}
