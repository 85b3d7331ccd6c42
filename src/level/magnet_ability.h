#pragma once

#include "level/zone_ability.h"

class MagnetZone;
class Mubos;

// Mom's: whoever touches the circle above the exit is drawn onto it, with the peppers
// around it. The rules of a try see to the first half.
class MagnetAbility final : public ZoneAbility {
public:
    explicit MagnetAbility(World* world);

    void grabPeppersInMagnet(const MagnetZone* zone);
    // It reaches as far as the zone is wide.
    static bool inMagnetRadius(const Mubos& pepper, const MagnetZone& zone);

    bool appliesTo(const PhysicEntity& entity) const override;
};
