#pragma once

#include "level/physic_entity.h"
#include "platform/sprite.h"

// The editor's handle on the end of a rail, an air tunnel or a death zone. A selected
// one has a white middle: the next rail takes its length.
class MovingPoint final : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;
    void initialize() override;

    bool isSelected() const { return _isSelected; }
    void setSelected(bool selected);

private:
    bool _isSelected = false;
    const Ref<Sprite> _mark = make<Sprite>();
};
