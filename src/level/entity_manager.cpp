/*
 * Runs the life of a level's objects: records become entities, each frame moves them along with
 * their bodies, and deletion takes them out again. Creation and deletion can be queued, and update
 * works off both queues before it touches the entities, so a frame starts from a settled list. The
 * entity list holds the references that keep objects alive and stays in creation order, on which
 * the searches for the first or last of a kind depend. Bands live in a list of their own and are
 * updated last.
 */
#include "level/entity_manager.h"

#include "engine/gomble_engine.h"
#include "level/character.h"
#include "level/door.h"
#include "level/editor_object_set.h"
#include "level/entity_factory.h"
#include "level/gomble.h"
#include "level/graphic_engine.h"
#include "level/interactive_element.h"
#include "level/mubos.h"
#include "level/object_library.h"
#include "level/peg.h"
#include "level/plank.h"
#include "level/projected_ball.h"
#include "level/render_manager.h"
#include "level/translation_bar.h"
#include "level/world.h"
#include "platform/clock.h"
#include "platform/log.h"
#include "platform/numbers.h"

#include <algorithm>

namespace {

// Searches from the back, so the newest object of the class wins while an older one still waits to
// be deleted.
template <class T>
T* lastOf(const std::vector<Ref<PhysicEntity>>& entities) {
    for (auto entity = entities.rbegin(); entity != entities.rend(); ++entity) {
        if (T* found = as<T>(*entity)) return found;
    }
    return nullptr;
}

// As its body keeps a place. Who is only rounded hasn't moved, or a flight would depend on how many frames
// passed while its level was loading.
Point rounded(Point place) {
    return {float(place.x), float(place.y)};
}

// The halves of a pair keep their own pegs, however close they are pushed.
bool areOfOneHalf(const Entity& a, const Entity& b) {
    // A negative index belongs to no half and matches both: 0 goes with 0 and with -1, but not
    // with 1.
    const int one = a.objectSetSubgroupIndex(), other = b.objectSetSubgroupIndex();
    return one == other || one < 0 || other < 0;
}

}  // namespace

EntityManager::EntityManager(World* world) : _world(world) {}

void EntityManager::cleanUp() {
    // This must run while the entity list is still filled, since deleteEntity ignores whatever the
    // list doesn't hold.
    processDeletionList();
    _entityList.clear();
    _creationList.clear();
    _gombleList.clear();
    _translationList.clear();
    _ids.clear();
}

PhysicEntity* EntityManager::createEntity(const Record& record) {
    // Records count in pixels. Places are divided by the scale alone, sizes also take the zoom:
    // with scale 32 and zoom 0.5, x = 320 becomes 10 and a width of 64 becomes 1.
    const double scale = _world->physicsScale();
    EntityFactory::Place place;
    place.position = Point{record.number("x"), record.number("y")} * (1 / scale);
    place.size = getEntitySize(record);
    // Each side falls back to the drawn one on its own. The factor is the same as in
    // getEntitySize, so without collision fields both sizes are exactly equal, which the factory
    // tests for.
    place.collisionSize = Point{record.number("collision_width", record.number("width")),
                                record.number("collision_height", record.number("height"))} *
                          (_world->zoom() / scale);
    if (!isFinite(place.position) || place.size.x <= 0 || place.size.y <= 0) {
        Log::warn("EntityManager",
                  "an object without a place or a size: " + record.text("ATTRIBUTE_CATEGORY"));
        return nullptr;
    }

    const std::string type = record.text("type");
    if (!EntityFactory::knows(type))
        Log::warn("EntityManager", record.text("ATTRIBUTE_CATEGORY") +
                                       " is of no known type, so nobody can touch it: " + type);
    const Ref<PhysicEntity> entity = EntityFactory::create(type, place, _world);
    auto* character = as<Character>(entity);
    entity->body()->setTag(type);
    entity->read(record);
    // This comes after read, so that the entrance decides the place whatever the record says, and
    // before initialize, which then finds the character where it will stand.
    if (character) placeCharacter(*character);
    entity->initialize();
    // Only now can the searches find the entity; code that runs inside its initialize can't look
    // it up in the list.
    _entityList.push_back(entity);
    if (!character) return entity.get();

    // The newest character takes over as the active one, even if an earlier one is still in the
    // list.
    _currentActiveCharacter = character;
    character->SwitchCharacterAssets(GombleEngine::CURRENT_CHARACTER);
    _world->renderManager()->setCharacterRenderEntity(character->renderEntity());
    return character;
}

void EntityManager::placeCharacter(Character& character) {
    // The entrance has to be created before the character, or the character lands at the origin.
    const Door* entrance = getEntrance();
    character.setPosition(entrance ? entrance->standingPlace(character.size()) : Point{});
}

Point EntityManager::getEntitySize(const Record& record) const {
    return Point{record.number("width"), record.number("height")} * (_world->zoom() / _world->physicsScale());
}

void EntityManager::deleteEntity(PhysicEntity* deleted) {
    // The list may hold the last reference, so this one keeps the object alive through cleanUp and
    // the checks below.
    Ref<PhysicEntity> entity = deleted;
    // An entity that was queued twice is cleaned up once: the second time nothing is erased and
    // the call ends here. Null ends here too.
    if (std::erase(_entityList, entity) == 0) return;

    const std::string id = entity->id();
    entity->cleanUp();
    if (auto registered = std::find(_ids.begin(), _ids.end(), id); registered != _ids.end())
        _ids.erase(registered);
    if (_currentActiveCharacter == as<Character>(entity)) {
        _currentActiveCharacter = nullptr;
        _world->renderManager()->setCharacterRenderEntity(nullptr);
    }
    if (GraphicEngine* graphics = engine().WorldGraphicEngine()) graphics->render();
}

// Goes by index and takes a reference of its own, because cleanUp can push onto this very vector
// and move its storage: a Fan queues its air tunnel that way. Entries stay in the queue until the
// final clear, so getDeletionState holds for them during the whole pass.
void EntityManager::processDeletionList() {
    // What ends may queue its own parts: they go in the same pass.
    for (size_t i = 0; i < _deletionList.size(); ++i) deleteEntity(Ref(_deletionList[i]).get());
    _deletionList.clear();
}

void EntityManager::processCreationList() {
    while (!_creationList.empty()) {
        // A copy, since creating an entity may queue more records and move the storage. The record
        // is removed whether or not it gave an object, so a bad one can't hold up the loop.
        const Record record = _creationList.front();
        createEntity(record);
        _creationList.erase(_creationList.begin());
    }
}

bool EntityManager::getDeletionState(const PhysicEntity* entity) const {
    return std::find(_deletionList.begin(), _deletionList.end(), entity) != _deletionList.end();
}

void EntityManager::update(double milliseconds) {
    processDeletionList();
    processCreationList();
    // The size is read anew on each step, so entities added on the way are reached in the same
    // frame. Code called from these loops should queue deletions instead of calling deleteEntity,
    // which shifts the list and makes the walk skip an entity.
    for (size_t i = 0; i < _entityList.size(); ++i) {
        const Ref<PhysicEntity> entity = _entityList[i];
        // The body's place is in single precision: 0.1 kept as a double differs from the 0.1 that
        // comes back. Without rounding, such an entity would count as moved in every frame. The
        // virtual setPosition lets a class take its attached parts along.
        if (const Point reached = entity->body()->position(); reached != rounded(entity->position())) {
            entity->setPosition(reached);
        }
    }
    if (_world->state() == World::STATE_PLAY && !engine().appPaused()) {
        for (size_t i = 0; i < _entityList.size(); ++i) Ref(_entityList[i])->update(milliseconds);
    }
    // Bands are updated in every state, also when the entities' own updates are held back.
    for (size_t i = 0; i < _gombleList.size(); ++i) Ref(_gombleList[i])->update();
}

Gomble* EntityManager::createGomble(Peg* first, Peg* second, int chapter) {
    auto band = make<Gomble>(first, second, chapter);
    _gombleList.push_back(band);
    return band.get();
}

// Joins each peg to all elements of its set whose box it lies in, so one peg can be attached to
// several. Pegs without a set, or waiting for deletion, are passed over.
void EntityManager::attachPegs() {
    for (size_t i = 0; i < _entityList.size(); ++i) {
        auto* peg = as<Peg>(_entityList[i]);
        if (!peg || !peg->objectSet() || getDeletionState(peg)) continue;
        for (const Weak<Entity>& member : peg->objectSet()->entityArray()) {
            auto* element = as<InteractiveElement>(member.get());
            if (!element || !areOfOneHalf(*peg, *element)) continue;
            // Turns the offset back into the element's own frame, where its box is upright. For a
            // 4 by 2 element turned by a quarter, a peg 1.5 below the centre becomes (1.5, 0) and
            // is on it, though 1.5 exceeds the unturned half height of 1. A peg exactly on the
            // edge doesn't count.
            const Point place = turned(peg->position() - element->position(), -element->angle());
            const bool onIt =
                std::abs(place.x) < element->size().x / 2 && std::abs(place.y) < element->size().y / 2;
            if (onIt) element->attachPeg(peg);
        }
    }
}

void EntityManager::removeAttachment(Peg* peg) {
    for (const Ref<PhysicEntity>& entity : _entityList) {
        // Every element is asked, whatever its set, so removePeg must cope with a peg that it
        // doesn't hold.
        if (auto* element = as<InteractiveElement>(entity)) element->removePeg(peg);
    }
}

void EntityManager::clearPeppers() {
    // Walks a copy, because deleteEntity erases from the list itself and would break the
    // iteration.
    for (const Ref<PhysicEntity>& entity : std::vector(_entityList)) {
        if (as<Mubos>(entity)) deleteEntity(entity.get());
    }
}

void EntityManager::restoreElementsToSave() {
    for (size_t i = 0; i < _entityList.size(); ++i) Ref(_entityList[i])->restoreBeforeSave();
}

void EntityManager::pauseCharacter(Character* character) {
    // The velocity is read while the body is still awake; unpauseCharacter wakes the body first
    // and then gives this value back.
    character->setTeleportVelocity(character->body()->linearVelocity());
    character->body()->setAwake(false);
}

void EntityManager::unpauseCharacter(Character* character) {
    character->body()->setAwake(true);
    character->body()->setLinearVelocity(character->teleportVelocity());
}

// Counts up from the clock until an id is free: if the clock gives 1000 and id1000 is taken, the
// result is id1001. The id isn't reserved, so a second call may return the same one until
// modifyEntityID has registered it.
std::string EntityManager::getNextEntityID() {
    long number = long(Clock::now());
    std::string id;
    do {
        id = "id" + std::to_string(number++);
    } while (std::find(_ids.begin(), _ids.end(), id) != _ids.end());
    return id;
}

// The only place where ids are registered. An old id that isn't known is ignored, so this also
// serves for a first id; the new one is added without a check for duplicates.
void EntityManager::modifyEntityID(const std::string& oldId, const std::string& newId) {
    if (auto old = std::find(_ids.begin(), _ids.end(), oldId); old != _ids.end()) _ids.erase(old);
    _ids.push_back(newId);
}

Character* EntityManager::currentActiveCharacter() const {
    return _currentActiveCharacter.get();
}

Character* EntityManager::getLastCharacter() const {
    return lastOf<Character>(_entityList);
}

ProjectedBall* EntityManager::getProjectedBall() const {
    return lastOf<ProjectedBall>(_entityList);
}

Door* EntityManager::getEntrance() const {
    for (const Ref<PhysicEntity>& entity : _entityList) {
        // An entrance that waits for deletion is skipped, so its replacement is found already. The
        // result is null if the first match isn't a Door.
        if (entity->category() == ObjectLibrary::ENTRANCE && !getDeletionState(entity.get()))
            return as<Door>(entity);
    }
    return nullptr;
}

// With several exits this gives the one created first.
Door* EntityManager::getExit() const {
    const std::vector<Door*> exits = getAllExits();
    return exits.empty() ? nullptr : exits.front();
}

std::vector<Door*> EntityManager::getAllExits() const {
    std::vector<Door*> exits;
    for (const Ref<PhysicEntity>& entity : _entityList) {
        auto* door = as<Door>(entity);
        if (door && door->category() == ObjectLibrary::EXIT && !getDeletionState(door)) exits.push_back(door);
    }
    return exits;
}

PhysicEntity* EntityManager::getEntityById(const std::string& id) const {
    if (id.empty()) return nullptr;  // most objects have none
    for (const Ref<PhysicEntity>& entity : _entityList) {
        if (entity->id() == id) return entity.get();
    }
    return nullptr;
}

std::vector<PhysicEntity*> EntityManager::getPhysicEntityByPosition(Point pixels,
                                                                    const std::string& type) const {
    std::vector<PhysicEntity*> found;
    for (const Ref<PhysicEntity>& entity : _entityList) {
        // An empty type accepts everything.
        const bool wanted = type.empty() || entity->type() == type;
        if (wanted && entity->originalPosition() == pixels) found.push_back(entity.get());
    }
    return found;
}

Gomble* EntityManager::getGombleFromPlank(const Plank* plank) const {
    for (const Ref<Gomble>& band : _gombleList) {
        if (band->plank() == plank) return band.get();
    }
    return nullptr;
}

Plank* EntityManager::getPegGomble(const Peg* peg) const {
    for (const Ref<Gomble>& band : _gombleList) {
        // Either end counts. Where a peg holds several bands, the one created first decides.
        if (band->firstPeg() == peg || band->secondPeg() == peg) return band->plank();
    }
    return nullptr;
}

bool EntityManager::intersectAnyObject(const PhysicEntity* entity, const std::string& exceptType,
                                       double scale) const {
    // The default empty exceptType leaves out only entities whose own type is empty. Entities that
    // are queued for deletion still count as obstacles.
    return std::any_of(_entityList.begin(), _entityList.end(), [&](const Ref<PhysicEntity>& other) {
        return other != entity && other->type() != exceptType && entity->intersectEntity(other.get(), scale);
    });
}
