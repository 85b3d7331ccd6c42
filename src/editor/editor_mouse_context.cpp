/*
 * Turns pointer events into dragging, deleting and matching of rails. A press decides which entity
 * is meant and remembers where it was taken hold of; the moves that follow use both, hold the
 * target inside the level, shift the entity or its set, and then refresh the rails, air and zones
 * that depend on it. In the delete mode a press puts things on the deletion lists, and canBeMoved
 * stops the drag. Double clicks keep their state in the selected flag of the rail handles, not in
 * this class.
 */
#include "editor/editor_mouse_context.h"

#include "editor/player_editor_screen.h"
#include "engine/gomble_engine.h"
#include "level/cannon_rotator.h"
#include "level/cannon_rotator_trigger.h"
#include "level/door.h"
#include "level/editor_object_set.h"
#include "level/entity_manager.h"
#include "level/fan.h"
#include "level/gomble.h"
#include "level/mouse_manager.h"
#include "level/moving_point.h"
#include "level/object_library.h"
#include "level/render_entity.h"
#include "level/render_manager.h"
#include "level/stretch_part.h"
#include "level/stretcher.h"
#include "level/teleport_zone.h"
#include "level/translation_bar.h"
#include "level/world.h"
#include "screens/menu_screen_manager.h"

namespace {

// The air, the ball and a band follow others.
bool canBeMoved(const PhysicEntity* entity) {
    using namespace EntityLibrary;
    return entity && entity->body() && !MouseManager::overTrash && entity->type() != AIR_TUNNEL &&
           entity->type() != CHARACTER && entity->type() != PLANK;
}

// The unseen areas above the platforms.
bool isZoneOfDoor(const PhysicEntity& entity) {
    return entity.category() == ObjectLibrary::TRAJECTORYZONE ||
           entity.category() == ObjectLibrary::MAGNETZONE;
}

// Stops at the border that it moves towards, and is never pushed back: that could be out of the other one.
double limited(double target, double now, const World::Bounds& bounds, double before, double after) {
    // With borders 0 and 100 and 10 needed before it, a drag from 50 to 5 stops at 10. Something
    // that stands at 4 already and is pulled to 2 stays at 4 instead of jumping to 10.
    return target < now ? std::min(now, std::max(target, bounds[0] + before))
                        : std::max(now, std::min(target, bounds[1] - after));
}

// Itself among them.
EditorObjectSet::Members movedWith(const Entity& entity) {
    const EditorObjectSet* set = entity.objectSet();
    // Empty for an entity without a set, so callers can loop over it without asking first.
    return set ? set->movedWith(&entity) : EditorObjectSet::Members();
}

double roomToward(double from, double direction, const World::Bounds& bounds) {
    // A way that doesn't run along this axis never meets its borders; infinity leaves the decision
    // to the other axis in longestLength.
    if (direction == 0) return std::numeric_limits<double>::infinity();
    // The comparison picks the upper border for a positive direction and the lower for a negative
    // one. From 40 with direction 0.6 and a border at 100, the room is 60 / 0.6 = 100. A start
    // beyond the border gives 0.
    return std::max((bounds[direction > 0] - from) / direction, 0.0);
}

// How long a rail can be before its far end leaves the level.
double longestLength(const TranslationBar& bar, const World& world) {
    // Measured from extremity2, which stays, toward extremity1. When both ends coincide there is
    // no direction to divide out, and the rail is taken to point along negative y.
    const Point home = bar.extremity2(), way = bar.extremity1() - home;
    const Point direction = way.length() > 0 ? way * (1 / way.length()) : Point{0, -1};
    return std::min(roomToward(home.x, direction.x, world.worldBoundsX()),
                    roomToward(home.y, direction.y, world.worldBoundsY()));
}

}  // namespace

PhysicEntity* EditorMouseContext::meantBy(PhysicEntity* entity, Point point) const {
    if (auto* part = as<StretchPart>(entity)) return part->houseTop();
    if (isZoneOfDoor(*entity)) {
        // A zone stands for the platform nearest to it. The entrance can be null and must go
        // before the distances are taken; with no platform left the result is null.
        std::vector<Door*> doors = _world->entityManager()->getAllExits();
        doors.push_back(_world->entityManager()->getEntrance());
        std::erase(doors, nullptr);
        const auto distance = [&](const Door* door) {
            return (door->position() - entity->position()).length();
        };
        const auto nearest = std::ranges::min_element(doors, {}, distance);
        return nearest == doors.end() ? nullptr : *nearest;
    }
    // A band can only be taken by its ends. A press on its middle means nothing, so it can't
    // delete the band.
    if (auto* plank = as<Plank>(entity)) {
        InteractiveElement* end = plank->getClosestEntity(point);
        return end && end->intersectPosition(point) ? end : nullptr;
    }
    return entity;
}

void EditorMouseContext::onMousePress(PhysicEntity* entity, Point point) {
    if (!entity) return;
    PhysicEntity* meant = meantBy(entity, point);
    // Deleting comes before the steps for pegs and triggers below: those choose only what a drag
    // moves, so in the delete mode a peg doesn't stand for what is attached to it.
    if (MouseManager::overTrash) {
        if (meant) deleteObject(*meant);
        return;
    }
    if (const auto* peg = as<Peg>(entity); peg && peg->attachedEntity()) meant = peg->attachedEntity();
    if (const auto* trigger = as<CannonRotatorTrigger>(entity)) meant = trigger->cannon();
    // Falls back to the pressed entity when nothing else is meant. For the middle of a band that
    // does no harm to the drag, since canBeMoved refuses bands.
    _translationEntity = meant ? meant : entity;
    // Keeps the grip: pressed at 105 on something at 100 gives 5, and a pointer at 120 then moves
    // it to 115. Without it, the thing would jump to the pointer.
    _translationVector = point - _translationEntity->position();
}

// With all that was placed together with it. At the end of the frame: the press still holds it.
void EditorMouseContext::deleteObject(PhysicEntity& entity) {
    // Only the pressed entity is asked; the other members of its set go with it without a
    // question.
    if (!entity.deletable()) return;
    auto& entities = _world->entityManager()->deletionList();
    if (!entity.objectSet()) return entities.push_back(&entity);
    for (const Weak<Entity>& member : entity.objectSet()->entityArray()) {
        // Physical and drawn members are owned by different managers, so each kind goes on the
        // list of its own.
        if (auto* object = as<PhysicEntity>(member.get())) entities.push_back(object);
        if (auto* drawn = as<RenderEntity>(member.get()))
            _world->renderManager()->deletionList().push_back(drawn);
    }
}

void EditorMouseContext::onMouseMove(PhysicEntity* entity, Point point) {
    // The reference held by the class is weak. When the entity is gone, the one passed in is
    // moved, and the local Ref keeps it alive until the owners are updated.
    const Ref<PhysicEntity> moved = _translationEntity ? _translationEntity.get() : entity;
    if (!canBeMoved(moved.get())) return;
    const Point target = getInboundsPosition(*moved, point - _translationVector);
    if (EditorObjectSet* set = moved->objectSet()) {
        // The set gets the target of the dragged member and moves those that belong with it.
        set->moveObjectSet(target, moved.get());
    } else {
        moved->setPosition(target);
    }
    updateOwners(*moved);
}

// Of all that moves with it and has to stay in the level.
Entity::Extents EditorMouseContext::getEntityExtents(const Entity& entity) {
    Entity::Extents all = entity.editorExtents();
    for (const Weak<Entity>& member : movedWith(entity)) {
        const auto* object = as<PhysicEntity>(member.get());
        // Members that may leave the level don't widen the extents, so they don't hold the others
        // back at a border.
        if (object && !object->mustRemainWithinWorldBounds()) continue;
        const Entity::Extents extents = member->editorExtents();
        const Point offset = member->position() - entity.position();
        // A member 40 to the right that reaches 10 further makes right at least 50. To the left it
        // gives 10 - 40 = -30, which never wins over a larger extent.
        all = {std::max(all.left, extents.left - offset.x), std::max(all.right, extents.right + offset.x),
               std::max(all.top, extents.top - offset.y), std::max(all.bottom, extents.bottom + offset.y)};
    }
    return all;
}

Point EditorMouseContext::getInboundsPosition(const PhysicEntity& entity, Point target) const {
    const Entity::Extents extents = getEntityExtents(entity);
    // Being allowed outside counts only for something that moves alone. In a group, another member
    // may have to stay inside.
    const bool mayLeave = !entity.mustRemainWithinWorldBounds() && movedWith(entity).size() <= 1;
    if (mayLeave || _world->isWithinWorldBounds(target, extents)) return target;
    const Point now = entity.position();
    // Each axis is limited by itself, so a drag against one border still slides along it.
    return {limited(target.x, now.x, _world->worldBoundsX(), extents.left, extents.right),
            limited(target.y, now.y, _world->worldBoundsY(), extents.top, extents.bottom)};
}

// A rail follows its element, and whatever has a handle follows that.
void EditorMouseContext::updateOwners(PhysicEntity& moved) {
    if (auto* element = as<InteractiveElement>(&moved)) {
        element->recalculateLimits();
        if (element->translationBar()) element->translationBar()->updateTranslationBar();
    }
    if (!as<MovingPoint>(&moved)) return;
    // The owner of a handle is found by going through the entities. A rail ends the search; a fan
    // or a zone doesn't.
    for (const Ref<PhysicEntity>& entity : _world->entityManager()->entityList()) {
        auto* element = as<InteractiveElement>(entity);
        if (element && element->translationBar() && element->translationBar()->moveSpot() == &moved) {
            element->translationBar()->updateTranslationBar();
            return element->recalculateLimits();
        }
        if (auto* fan = as<Fan>(entity); fan && fan->airTunnel() && fan->airTunnel()->moveSpot() == &moved) {
            fan->recalculateAirSize();
            fan->airTunnel()->updateAir();
        }
        if (auto* zone = as<TeleportZone>(entity); zone && zone->moveSpot() == &moved)
            zone->recalculateZoneSize();
    }
}

void EditorMouseContext::onMouseRelease(PhysicEntity* entity, Point) {
    // In the delete mode canBeMoved is false, so onRelease isn't called. The screen is told in
    // either case, also with a null entity.
    if (canBeMoved(entity)) entity->onRelease();
    const MenuScreenManager* screens = engine().EngineMenuScreenManager();
    if (PlayerEditorScreen* screen = screens ? screens->editorScreen() : nullptr)
        screen->isGhostOccupied(entity);
}

void EditorMouseContext::onMouseDoubleClick(PhysicEntity* entity, Point) {
    const auto* element = as<InteractiveElement>(entity);
    TranslationBar* own = element ? element->translationBar() : nullptr;
    if (!own || !own->moveSpot()) return;
    const TranslationBar* selected = nullptr;
    for (const Ref<TranslationBar>& bar : _world->entityManager()->translationList()) {
        // The rail's own handle is passed over, so a second double click on it reaches the last
        // line and deselects it.
        if (!bar->moveSpot() || bar->moveSpot() == own->moveSpot() || !bar->moveSpot()->isSelected())
            continue;
        bar->moveSpot()->setSelected(false);
        selected = bar.get();
    }
    // A selected length of 300 with room for 220 gives 220. The selection is used up by this, and
    // the rail's own handle keeps its state.
    if (selected) return own->setLength(std::min(selected->length(), longestLength(*own, *_world)));
    own->moveSpot()->setSelected(!own->moveSpot()->isSelected());
}
