/*
 * Finds the entities an ability acts on and plays animations on them. Which ones qualify is left
 * to the subclass through appliesTo.
 */
#include "level/ability.h"

#include "level/entity_manager.h"
#include "level/render_entity.h"
#include "level/world.h"

#include <algorithm>
#include <iterator>

std::vector<Ref<PhysicEntity>> Ability::targets() const {
    std::vector<Ref<PhysicEntity>> found;
    const auto& all = _world->entityManager()->entityList();
    std::copy_if(all.begin(), all.end(), std::back_inserter(found), [this](const Ref<PhysicEntity>& entity) {
        // The check for a render entity comes first, and animateTargets relies on it when it
        // dereferences without asking.
        return entity->renderEntity() && appliesTo(*entity);
    });
    return found;
}

void Ability::animateTargets(const std::vector<std::string>& events) const {
    for (const Ref<PhysicEntity>& target : targets()) {
        for (const std::string& event : events) target->renderEntity()->animate(event);
    }
}
