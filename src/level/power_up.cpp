#include "level/power_up.h"

#include "economy/loot_table.h"
#include "engine/gomble_engine.h"
#include "level/render_entity.h"
#include "level/world.h"
#include "play/bonus_level_manager.h"

void PowerUp::setId(const std::string& id) {
    PhysicEntity::setId(id);
    BonusLevelManager* bonus = engine().EngineBonusLevelManager();
    if (!bonus) return;
    _rewardBox = bonus->usePreviousMysteryBoxes() ? bonus->getPreviousRewardBoxById(id)
                                                  : bonus->rewardLootTable()->getMysteryBox();
}

void PowerUp::setRenderEntity(RenderEntity* entity) {
    PhysicEntity::setRenderEntity(entity);
    if (!_rewardBox || _rewardBox->loots().empty() || world()->state() == World::STATE_EDITOR) return;
    entity->animate(_rewardBox->loots().front().type);
}

void PowerUp::onCollision() {
    BonusLevelManager* bonus = engine().EngineBonusLevelManager();
    if (bonus && _rewardBox) bonus->addRewardBox(_rewardBox);
}
