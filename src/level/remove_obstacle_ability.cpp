/*
 * Tapped obstacles are hidden and put to sleep, not deleted, and _removedList remembers them so
 * that resetAbility can bring them back. objectRemoved also finds the pieces that belong to the
 * tapped one and sends each through remove.
 */
#include "level/remove_obstacle_ability.h"

#include "animation/particle_engine.h"
#include "level/ability_manager.h"
#include "level/entity_manager.h"
#include "level/stretcher.h"
#include "level/world.h"
#include "sound/sound_manager.h"

RemoveObstacleAbility::RemoveObstacleAbility(World* world)
    : TapAbility(world, AbilityManager::REMOVE_OBSTACLE_ABILITY, "delete_ability_shake") {}

bool RemoveObstacleAbility::appliesTo(const PhysicEntity& entity) const {
    return as<const Obstacle>(&entity);
}

void RemoveObstacleAbility::objectRemoved(PhysicEntity* entity) {
    burst(*entity);
    SoundManager::getInstance().playRemoveObstacle();
    remove(entity);
    const auto* house = as<StretchHouse>(entity);
    // Either half of a stretching house may be tapped: the house leads to its top, the top to its
    // house part. The gap goes in both cases.
    if (Stretcher* stretcher = house ? house->houseTop() : as<Stretcher>(entity)) {
        remove(house ? static_cast<PhysicEntity*>(stretcher) : stretcher->housePart());
        remove(stretcher->houseGap());
    } else if (!entity->linkId().empty()) {
        remove(_world->entityManager()->getEntityById(entity->linkId()));  // a smoker and its squirter
    }
    setUsed(true);
    setHighlight(false);
    endLesson();
}

void RemoveObstacleAbility::burst(const PhysicEntity& entity) const {
    const Point place = entity.position() * _world->physicsScale();
    // Four bursts, each a quarter turn further: 0, 90, 180 and 270 degrees.
    for (int side = 0; side < 4; ++side)
        ParticleEngine::getInstance().addParticleFX("delete_ability", place.x, place.y, side * M_PI / 2, 1,
                                                    1);
}

// The character flies through what isn't there; what isn't deadly doesn't kill it on the way.
void RemoveObstacleAbility::remove(PhysicEntity* entity) {
    // Null is let through, so callers needn't test whether a partner was found.
    if (!entity) return;
    _removedList.push_back(entity);
    if (auto* obstacle = as<Obstacle>(entity)) obstacle->setDeadly(false);
    entity->body()->setAwake(false);
    entity->setVisible(false);
}

void RemoveObstacleAbility::resetAbility() {
    setUsed(false);
    // The list is emptied before the loop, so a second reset wakes nothing again. Entities deleted
    // meanwhile are null here and skipped.
    for (const Weak<PhysicEntity>& entity : std::exchange(_removedList, {})) {
        if (!entity) continue;
        entity->body()->setAwake(true);
        entity->setVisible(true);
        if (auto* obstacle = as<Obstacle>(entity.get())) obstacle->setDeadly(true);
    }
}

void RemoveObstacleAbility::stopAbility() {
    if (isWaiting()) setHighlight(false);
    Ability::stopAbility();
    resetAbility();
}
