#pragma once

#include "level/ability.h"

// The bros': one tap wipes a smoker or drives in a stretcher, again and again. Those do it
// themselves; this makes them stand out.
class SuperCleanAbility final : public Ability {
public:
    explicit SuperCleanAbility(World* world);
    void startAbility() override;
    void stopAbility() override;

    void setHighlight(bool on) const;

    // The press that is under way has wiped a smoker: each wipes only one.
    bool isInUse() const { return _isInUse; }
    void setInUse(bool inUse) { _isInUse = inUse; }

    bool appliesTo(const PhysicEntity& entity) const override;

private:
    bool _isInUse = false;
};
