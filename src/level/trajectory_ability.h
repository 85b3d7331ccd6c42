#pragma once

#include "level/zone_ability.h"
#include "platform/geometry.h"

// Dad's: while the player aims, the ghost of the character shows where the launch will go.
class TrajectoryAbility final : public ZoneAbility {
public:
    explicit TrajectoryAbility(World* world);

    // Where something that nothing stops is after that many steps of physics. In units.
    static Point getTrajectoryPoint(Point start, Point velocity, int steps);

    bool appliesTo(const PhysicEntity& entity) const override;
};
