/*
 * Tells which entities the magnet works on, and collects the visible peppers around a zone by
 * hiding and counting them.
 */
#include "level/magnet_ability.h"

#include "level/ability_manager.h"
#include "level/entity_manager.h"
#include "level/magnet_zone.h"
#include "level/mubos.h"
#include "level/render_entity.h"
#include "level/world.h"

MagnetAbility::MagnetAbility(World* world)
    : ZoneAbility(world, AbilityManager::MAGNET_ABILITY_NAME, "magnet_on") {}

bool MagnetAbility::appliesTo(const PhysicEntity& entity) const {
    return as<const MagnetZone>(&entity);
}

void MagnetAbility::grabPeppersInMagnet(const MagnetZone* zone) {
    for (const Ref<PhysicEntity>& entity : _world->entityManager()->entityList()) {
        const auto* pepper = as<Mubos>(entity);
        // A pepper that is already hidden is passed over, so a second call with the same zone
        // doesn't count it again.
        if (!pepper || !pepper->renderEntity()->visible() || !inMagnetRadius(*pepper, *zone)) continue;
        pepper->renderEntity()->setVisible(false);
        _world->setNumPeppersCaught(std::min(_world->numPeppersCaught() + 1, World::MAX_NUMBER_OF_PEPPERS));
    }
}

bool MagnetAbility::inMagnetRadius(const Mubos& pepper, const MagnetZone& zone) {
    const Point way = pepper.position() - zone.position();
    // Compares squares, which saves the root. The reach is the full width, not half: with a width
    // of 3, a pepper 1 across and 2 down gives 5 <= 9 and is caught.
    return dot(way, way) <= zone.size().x * zone.size().x;
}
