/*
 * Looks an event's name up in a table and runs its action on the active character or on the rules
 * of the try.
 */
#include "world/special_events.h"

#include "engine/gomble_engine.h"
#include "objects/character.h"
#include "world/collision_manager.h"
#include "world/entity_manager.h"
#include "world/world.h"

namespace {

struct SpecialEvent {
    const char* name;
    void (*act)(Character& character, CollisionManager& rules);
};
// The lambdas capture nothing, so they fit plain function pointers. Sight and physics are switched
// apart: a hidden character keeps an active body until the event for the body comes too.
constexpr SpecialEvent EVENTS[] = {
    {"HideCharacter", [](Character& character, CollisionManager&) { character.setVisible(false); }},
    {"ShowCharacter", [](Character& character, CollisionManager&) { character.setVisible(true); }},
    {"HideCharacterPhysicsBody",
     [](Character& character, CollisionManager&) { character.body()->setActive(false); }},
    {"ShowCharacterPhysicsBody",
     [](Character& character, CollisionManager&) { character.body()->setActive(true); }},
    {"ShootCharacterFromAutoCannon",
     [](Character&, CollisionManager& rules) { rules.onShootFromRawCannon(); }},
    {"ShootCharacterFromCannon", [](Character&, CollisionManager& rules) { rules.onShootFromCannon(); }},
    {"ShootCharacterFromCannon_Finished",
     [](Character&, CollisionManager& rules) { rules.onCannonRotatorLaunchAnimFinished(); }},
};

}  // namespace

void HandleSpecialEvent(const std::string& name) {
    const World* world = GombleEngine::getInstance()->EngineWorld();
    // An animation may outlast its level, and closing a level takes the managers away, so the
    // event is then dropped.
    if (!world || !world->entityManager()) return;
    Character* character = world->entityManager()->currentActiveCharacter();
    if (!character) return;
    // The names in the table differ, so at most one action runs, and an unknown name runs none.
    for (const SpecialEvent& event : EVENTS) {
        if (name == event.name) event.act(*character, *world->collisionManager());
    }
}
