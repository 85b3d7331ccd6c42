#pragma once

#include "assets/record.h"
#include "level/render_entity.h"

#include <vector>

// Makes, keeps and deletes everything that draws a level, in the order in which it
// lies on a layer, and has the level drawn once all of it is ready.
class RenderManager final : public Object {
public:
    explicit RenderManager(World* world) : _world(world) {}
    void cleanUp();

    RenderEntity* createRenderEntity(const Record& record, PhysicEntity* parent);
    // Its size counts as it stands, without the zoom.
    RenderEntity* createBackgroundRenderEntity(const Record& record);

    void deleteRenderEntity(RenderEntity* entity);                            // at once, with its parts
    std::vector<Ref<RenderEntity>>& deletionList() { return _deletionList; }  // for the next update
    void processDeletionList();

    void update();
    void isReadyToDisplay() { _ready = true; }  // told by each entity that became ready

    const std::vector<Ref<RenderEntity>>& drawList() const { return _drawList; }
    // Of the physics entity with that id.
    RenderEntity* getRenderEntityByParentId(const std::string& id) const;
    RenderEntity* getBackground() const;

    RenderEntity* CharacterRenderEntity() const { return _characterRenderEntity.get(); }
    void setCharacterRenderEntity(RenderEntity* entity) { _characterRenderEntity = entity; }

private:
    RenderEntity* add(Ref<RenderEntity> entity, const Record& record);

    World* _world;
    std::vector<Ref<RenderEntity>> _drawList;
    std::vector<Ref<RenderEntity>> _deletionList;
    Weak<RenderEntity> _characterRenderEntity;
    bool _ready = false;
};
