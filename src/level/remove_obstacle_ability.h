#pragma once

#include "level/tap_ability.h"

// Gpop's: one tap takes an obstacle out of the level, with all that belongs to it. The
// next try has it back.
class RemoveObstacleAbility final : public TapAbility {
public:
    explicit RemoveObstacleAbility(World* world);
    void stopAbility() override;

    void objectRemoved(PhysicEntity* entity);
    void resetAbility();  // brings back what is gone

    bool appliesTo(const PhysicEntity& entity) const override;

private:
    void remove(PhysicEntity* entity);
    void burst(const PhysicEntity& entity) const;

    std::vector<Weak<PhysicEntity>> _removedList;
};
