/*
 * The reward is looked up by id, so setId has to come before setRenderEntity, which shows the
 * first loot, and before onCollision, which hands the box to the session.
 */
#include "level/power_up.h"

#include "level/level_session.h"
#include "level/render_entity.h"
#include "level/world.h"

void PowerUp::setId(const std::string& id) {
    PhysicEntity::setId(id);
    _rewardBox = world()->session().presentIn(id);
}

void PowerUp::setRenderEntity(RenderEntity* entity) {
    PhysicEntity::setRenderEntity(entity);
    if (!_rewardBox || _rewardBox->loots().empty() || world()->state() == World::STATE_EDITOR) return;
    entity->animate(_rewardBox->loots().front().type);
}

void PowerUp::onCollision() {
    if (_rewardBox) world()->session().onPresent(_rewardBox);
}
