#pragma once

#include "level/physic_entity.h"

class MovingPoint;

// A part of the level that acts on the character and that only the author of a level
// sees: a rectangle, and on its upper right corner a handle that sets its size.
class HandledArea : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;
    void cleanUp() override;

    MovingPoint* moveSpot() const { return _moveSpot.get(); }
    void createMovingPoint(Point position);  // in place of the one that is there

    void setPosition(Point position) override;

protected:
    void drawArea(uint32_t color);
    void refreshMoveSpotPosition();
    Point corner() const;

private:
    Weak<MovingPoint> _moveSpot;
};
