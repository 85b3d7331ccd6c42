#include "world/entity_factory.h"

#include "objects/character.h"
#include "objects/door.h"
#include "objects/mubos.h"
#include "objects/peg.h"
#include "objects/plank.h"
#include "objects/projected_ball.h"
#include "world/entity_library.h"

namespace {

template <class T>
Ref<PhysicEntity> makeAt(const EntityFactory::Place& place, World* world) {
    return make<T>(place.position, place.size, place.collisionSize, world);
}

struct Row {
    const char* type;
    Ref<PhysicEntity> (*create)(const EntityFactory::Place& place, World* world);
};
constexpr Row TABLE[] = {
    {EntityLibrary::CHARACTER, makeAt<Character>}, {EntityLibrary::DOOR, makeAt<Door>},
    {EntityLibrary::MUBOS, makeAt<Mubos>},         {EntityLibrary::PEG, makeAt<Peg>},
    {EntityLibrary::PLANK, makeAt<Plank>},         {EntityLibrary::PROJECTED_BALL, makeAt<ProjectedBall>},
};

}  // namespace

Ref<PhysicEntity> EntityFactory::create(const std::string& type, const Place& place, World* world) {
    for (const Row& row : TABLE) {
        if (type == row.type) return row.create(place, world);
    }
    return makeAt<PhysicEntity>(place, world);
}
