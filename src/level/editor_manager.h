#pragma once

#include "level/editor_object_set.h"

// The object sets of the level. A set's number is its place in the list.
class EditorManager final : public Object {
public:
    explicit EditorManager(World* world) : _world(world) {}

    // Its kind follows its members.
    EditorObjectSet* createEditorObjectSet(const std::vector<Entity*>& entities);
    void removeEntityFromObjectSet(Entity* entity);
    int getObjectSetID(const EditorObjectSet* set) const;  // -1 for none

    const std::vector<Ref<EditorObjectSet>>& individualObjectSetArray() const { return _sets; }

private:
    World* _world;
    std::vector<Ref<EditorObjectSet>> _sets;
};
