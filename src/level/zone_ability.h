#pragma once

#include "level/ability.h"

// An ability that others carry out: it only shows the zones where it works.
class ZoneAbility : public Ability {
public:
    // The event shows a zone, which hides itself by default.
    ZoneAbility(World* world, const char* name, const char* event) : Ability(world, name), _event(event) {}

    void startAbility() override;
    void stopAbility() override;

private:
    void updateZones() const;

    const std::string _event;
};
