/*
 * Answers whether the ability is on, also for a world without an ability manager, and throws its
 * particles.
 */
#include "level/super_clean.h"

#include "animation/particle_engine.h"
#include "level/ability_manager.h"
#include "level/world.h"

bool SuperClean::isActive(const World& world) {
    const AbilityManager* abilities = world.abilityManager();
    return abilities && abilities->isAbilityActiveByName(AbilityManager::SUPERCLEAN_ABILITY_NAME);
}

void SuperClean::splash(Point pixels, double scale) {
    for (int i = 0; i < 8; ++i) {
        // Steps of 45 degrees: i = 2 gives pi/2, and i = 7 ends one step short of a full turn.
        ParticleEngine::getInstance().addParticleFX("superclean_ability_shoot", pixels.x, pixels.y,
                                                    i * M_PI / 4, scale, scale);
    }
}
