#pragma once

#include "economy/mystery_box.h"
#include "level/physic_entity.h"

// A box of a bonus level. It shows what is in it, and gives it to who catches it.
class PowerUp final : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;

    void setId(const std::string& id) override;  // draws what is in it
    void setRenderEntity(RenderEntity* entity) override;
    MysteryBox* getReward() const { return _rewardBox.get(); }
    void onCollision();

private:
    Ref<MysteryBox> _rewardBox;
};
