/*
 * Works out where a free flight leads, directly from the number of steps, and names the zones that
 * the ability is for.
 */
#include "level/trajectory_ability.h"

#include "level/ability_manager.h"
#include "level/chapter_objects.h"
#include "level/object_library.h"
#include "level/physic_entity.h"
#include "level/world.h"

TrajectoryAbility::TrajectoryAbility(World* world)
    : ZoneAbility(world, AbilityManager::TRAJECTORY_ABILITY_NAME, "trajectory_on") {}

bool TrajectoryAbility::appliesTo(const PhysicEntity& entity) const {
    return entity.category() == ObjectLibrary::TRAJECTORYZONE;
}

// Each step changes the velocity first, then the place.
Point TrajectoryAbility::getTrajectoryPoint(Point start, Point velocity, int steps) {
    const Point fall{0, ChapterObjects::gravity() * World::TIME_STEP * World::TIME_STEP};
    // After step k the fall has added k times to the speed, so the sum is n(n+1)/2: two steps give
    // 1 + 2 = 3 falls.
    return start + velocity * (World::TIME_STEP * steps) + fall * (0.5 * steps * (steps + 1));
}
