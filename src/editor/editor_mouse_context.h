#pragma once

#include "level/entity.h"
#include "level/mouse_context.h"

// The pointer in the level editor: it drags what was placed, with what belongs to it,
// and keeps it inside the level. In the delete mode a press takes it away instead.
class EditorMouseContext final : public MouseContext {
public:
    using MouseContext::MouseContext;

    void onMousePress(PhysicEntity* entity, Point point) override;
    void onMouseMove(PhysicEntity* entity, Point point) override;
    void onMouseRelease(PhysicEntity* entity, Point point) override;
    // Selects the end of a rail, or gives the rail the length of the selected one.
    void onMouseDoubleClick(PhysicEntity* entity, Point point) override;

private:
    // What a press on an entity means: a part stands for the whole. Null: nothing there.
    PhysicEntity* meantBy(PhysicEntity* entity, Point point) const;
    void deleteObject(PhysicEntity& entity);

    static Entity::Extents getEntityExtents(const Entity& entity);
    Point getInboundsPosition(const PhysicEntity& entity, Point target) const;
    void updateOwners(PhysicEntity& moved);

    Weak<PhysicEntity> _translationEntity;  // what the drag moves
    Point _translationVector;               // from its position to where it was taken hold of
};
