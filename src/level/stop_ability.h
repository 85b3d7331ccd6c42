#pragma once

#include "level/tap_ability.h"

// Sis's: one tap freezes every obstacle that moves by itself.
class StopAbility final : public TapAbility {
public:
    explicit StopAbility(World* world);
    void stopAbility() override;

    void applySpeedChange(bool stop);  // or lets them go on as they were
    void resetAbility() { setUsed(false); }

    bool appliesTo(const PhysicEntity& entity) const override;
};
