/*
 * Drawn entities are made from records, kept in _drawList and taken out again here. Both create
 * methods end in add, which sets an entity up before it loads its assets. Deletions may be asked
 * for at once or queued for the next update, which also has the level rendered when a readiness
 * report is pending and no entity is still loading.
 */
#include "level/render_manager.h"

#include "engine/gomble_engine.h"
#include "level/editor_manager.h"
#include "level/entity_library.h"
#include "level/eye_character_tracker.h"
#include "level/graphic_engine.h"
#include "level/object_library.h"
#include "level/physic_entity.h"
#include "level/world.h"

#include <algorithm>

namespace {

Point positionOf(const Record& record, const World& world) {
    return Point{record.number("x"), record.number("y")} * (1 / world.physicsScale());
}
Point sizeOf(const Record& record) {
    return {record.number("width"), record.number("height")};
}

}  // namespace

void RenderManager::cleanUp() {
    // Queued entities must still be in the draw list, or deleteRenderEntity would return before
    // their clean-up.
    processDeletionList();
    _drawList.clear();
}

RenderEntity* RenderManager::createRenderEntity(const Record& record, PhysicEntity* parent) {
    const std::string type = record.text("type");
    // Bars and menus get no parent, even if the caller passes one.
    const bool standsAlone = type == EntityLibrary::BAR || type == EntityLibrary::MENU;
    const Point position = positionOf(record, *_world), size = sizeOf(record) * _world->zoom();
    Ref<RenderEntity> entity;
    if (type == EntityLibrary::EYE_TRACKER) {
        entity = make<Eye_CharacterTracker>(position, size, _world, parent, record);
    } else {
        entity = make<RenderEntity>(position, size, _world, standsAlone ? nullptr : parent);
    }
    entity->setOffset({record.number("offsetX"), record.number("offsetY")});
    // -1 stands for a record that names no subgroup.
    entity->setObjectSetSubgroupIndex(record.integer("objectSetSubgroupIndex", -1));
    return add(entity, record);
}

RenderEntity* RenderManager::createBackgroundRenderEntity(const Record& record) {
    return add(make<RenderEntity>(positionOf(record, *_world), sizeOf(record), _world, nullptr), record);
}

// The angle is set before the position, which turns the offset by it. Setting the position to
// itself isn't idle: it places the sprite and the natural position that parts start from. Chapter,
// category and name must be known before reloadAssets, which reads them.
RenderEntity* RenderManager::add(Ref<RenderEntity> entity, const Record& record) {
    entity->setLayer(std::max(record.integer("layer"), 0));
    entity->setCategory(record.text("ATTRIBUTE_CATEGORY"));
    entity->setType(record.text("type"));
    entity->setChapter(record.integer("chapter"));
    entity->setAssetName(record.text("name"));
    entity->setAngle(record.number("angle") * DEGREES);
    entity->setPosition(entity->position());
    entity->reloadAssets(record);
    _drawList.push_back(entity);
    return entity.get();
}

void RenderManager::deleteRenderEntity(RenderEntity* deleted) {
    // This reference keeps the entity alive after the list has dropped it, until the clean-up is
    // done.
    const Ref<RenderEntity> entity = deleted;
    // What isn't listed any more is left alone, so deleting an entity twice does no harm.
    if (std::erase(_drawList, entity) == 0) return;
    for (const RenderEntitySubObject& part : std::exchange(entity->m_vSubObjects, {})) {
        deleteRenderEntity(part.m_myRenderEntity.get());
    }
    _world->editorManager()->removeEntityFromObjectSet(entity.get());
    entity->cleanUp();
}

void RenderManager::processDeletionList() {
    // The size is read anew in each round, so an entity queued during a deletion is still handled
    // in this pass. An index also stays valid when the list grows.
    for (size_t i = 0; i < _deletionList.size(); ++i) deleteRenderEntity(Ref(_deletionList[i]).get());
    _deletionList.clear();
}

// One that is still loading will tell later, and have the level drawn then.
void RenderManager::update() {
    processDeletionList();
    // The flag is lowered before the check. If an entity is still loading, nothing is rendered
    // until a new report raises it again.
    if (!std::exchange(_ready, false)) return;
    const bool allReady = std::all_of(_drawList.begin(), _drawList.end(),
                                      [](const auto& entity) { return entity->isReadyToDisplay(); });
    GraphicEngine* graphics = engine().WorldGraphicEngine();
    if (allReady && graphics) graphics->render();
}

RenderEntity* RenderManager::getRenderEntityByParentId(const std::string& id) const {
    // The search runs from the back, so of several entities with the same parent the one added
    // last is found.
    const auto found = std::find_if(_drawList.rbegin(), _drawList.rend(), [&](const auto& entity) {
        return entity->parent() && entity->parent()->id() == id;
    });
    return found == _drawList.rend() ? nullptr : found->get();
}

RenderEntity* RenderManager::getBackground() const {
    const auto found = std::find_if(_drawList.rbegin(), _drawList.rend(), [](const auto& entity) {
        return entity->category() == ObjectLibrary::BACKGROUND;
    });
    return found == _drawList.rend() ? nullptr : found->get();
}
