/*
 * Lets the handle's body take part only in the editor, and draws or clears the mark of a selected
 * one.
 */
#include "level/moving_point.h"

#include "level/render_entity.h"
#include "level/world.h"

void MovingPoint::initialize() {
    PhysicEntity::initialize();
    body()->setActive(world()->state() == World::STATE_EDITOR);
}

void MovingPoint::setSelected(bool selected) {
    _isSelected = selected;
    Graphics& mark = _mark->graphics();
    mark.clear();
    renderEntity()->sprite()->addChild(_mark);
    if (!selected) return;
    mark.lineStyle(0, 0x000000, 0.5);
    mark.beginFill(0xFFFFFF);
    // The radius is a quarter of the width: a handle 40 pixels wide gets a circle 20 across.
    mark.drawCircle(0, 0, size().x * physicsScale() / 4);
}
