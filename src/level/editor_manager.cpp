/*
 * Creates the object sets of a level, finds their kind from their members, and drops a set once
 * its last member is gone. The list owns the sets, and its order gives them their numbers, so
 * removing one moves up those behind it.
 */
#include "level/editor_manager.h"

#include "level/smoker.h"
#include "level/stretcher.h"
#include "level/teleport_zone.h"

#include <algorithm>

namespace {

EditorObjectSet::Kind kindOf(const std::vector<Entity*>& entities) {
    using Kind = EditorObjectSet::Kind;
    bool smoker = false, stretcher = false, obstacle = false;
    int teleports = 0;
    for (Entity* entity : entities) {
        if (as<Smoker>(entity)) {
            smoker = true;
        } else if (as<Stretcher>(entity)) {
            stretcher = true;
        } else if (as<Obstacle>(entity)) {
            obstacle = true;
        } else if (as<TeleportZone>(entity)) {
            ++teleports;
        }
    }
    // A smoker without an obstacle has nothing to link and falls through to the later kinds, as
    // does a single teleport zone.
    if (smoker && obstacle) return Kind::Smoker;
    if (teleports >= 2) return Kind::TeleportPair;
    return stretcher ? Kind::Stretcher : Kind::Plain;
}

}  // namespace

EditorObjectSet* EditorManager::createEditorObjectSet(const std::vector<Entity*>& entities) {
    const auto set = make<EditorObjectSet>(_world, kindOf(entities));
    set->addEntities(entities);
    // An element adds the handle of its rail, which gets the set in its turn.
    for (size_t i = 0; i < set->entityArray().size(); ++i) set->entityArray()[i]->setObjectSet(set.get());
    _sets.push_back(set);
    return set.get();
}

void EditorManager::removeEntityFromObjectSet(Entity* entity) {
    // The predicate does the removal itself, in each set, and then reports whether the set is
    // empty.
    std::erase_if(_sets, [entity](const Ref<EditorObjectSet>& set) {
        set->findAndRemoveEntity(entity);
        return set->entityArray().empty();
    });
}

int EditorManager::getObjectSetID(const EditorObjectSet* set) const {
    const auto found = std::find(_sets.begin(), _sets.end(), set);
    return found == _sets.end() ? -1 : int(found - _sets.begin());
}
