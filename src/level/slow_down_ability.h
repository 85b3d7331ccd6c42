#pragma once

#include "level/ability.h"

// Halves the speed of the obstacles that slide by themselves.
class SlowDownAbility final : public Ability {
public:
    static constexpr double SLOWDOWN_SPEED = 0.5;

    explicit SlowDownAbility(World* world);
    void startAbility() override;
    void stopAbility() override;

    bool appliesTo(const PhysicEntity& entity) const override;

private:
    void changeSpeed() const;  // or gives it back
};
