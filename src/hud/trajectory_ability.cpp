/*
 * Picks the trajectory zones as its targets and computes points of a flight in closed form,
 * without stepping through it.
 */
#include "hud/trajectory_ability.h"

#include "hud/ability_manager.h"
#include "world/chapter_objects.h"
#include "world/object_library.h"
#include "world/physic_entity.h"
#include "world/world.h"

TrajectoryAbility::TrajectoryAbility(World* world)
    : ZoneAbility(world, AbilityManager::TRAJECTORY_ABILITY_NAME, "trajectory_on") {}

bool TrajectoryAbility::appliesTo(const PhysicEntity& entity) const {
    return entity.category() == ObjectLibrary::TRAJECTORYZONE;
}

// Each step changes the velocity first, then the place.
Point TrajectoryAbility::getTrajectoryPoint(Point start, Point velocity, int steps) {
    // Fall per step grows by one unit each step, so n steps add n(n+1)/2 units: after 3 steps
    // 1+2+3 = 6, which is 0.5 * 3 * 4.
    const Point fall{0, ChapterObjects::gravity() * World::TIME_STEP * World::TIME_STEP};
    return start + velocity * (World::TIME_STEP * steps) + fall * (0.5 * steps * (steps + 1));
}
