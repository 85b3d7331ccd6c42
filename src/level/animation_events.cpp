// What animations do in a level: they hide the character, and tell when a shot is out or a flight has ended.

#include "animation/special_events.h"
#include "level/ability_manager.h"
#include "level/character.h"
#include "level/collision_manager.h"
#include "level/entity_manager.h"
#include "level/skip_level_ability.h"
#include "level/world.h"

// Connects named animation events to the level. Some act on the current character, others call a
// rule of the collision manager, and one ends the flight of the skip ability. Handlers look up the
// managers and the character when the event comes, not at registration, and do nothing if these
// are absent.
void World::listenToAnimations() {
    const auto withCharacter = [this](const char* event, auto act) {
        // The action is captured by value, because the handler may run after this function has
        // returned and its parameters are gone.
        SpecialEvents::on(event, whileAlive(this, [this, act] {
                              Character* character =
                                  _entityManager ? _entityManager->currentActiveCharacter() : nullptr;
                              if (character) act(*character);
                          }));
    };
    // Visibility and the physics body are switched by separate events, so a hidden character still
    // collides until its body is made inactive too.
    withCharacter("HideCharacter", [](Character& character) { character.setVisible(false); });
    withCharacter("ShowCharacter", [](Character& character) { character.setVisible(true); });
    // A body that isn't active touches nothing.
    withCharacter("HideCharacterPhysicsBody",
                  [](Character& character) { character.body()->setActive(false); });
    withCharacter("ShowCharacterPhysicsBody",
                  [](Character& character) { character.body()->setActive(true); });

    for (const auto& [event, rule] :
         {std::pair{"ShootCharacterFromAutoCannon", &CollisionManager::onShootFromRawCannon},
          {"ShootCharacterFromCannon", &CollisionManager::onShootFromCannon},
          {"ShootCharacterFromCannon_Finished", &CollisionManager::onCannonRotatorLaunchAnimFinished}}) {
        // Copies the member pointer into the handler, since the loop variable ends with its pass.
        // The call then goes to whichever collision manager the world has at that moment.
        SpecialEvents::on(event, whileAlive(this, [this, rule = rule] {
                              if (_collisionManager) (*_collisionManager.*rule)();
                          }));
    }
    SpecialEvents::on("SkipLevelAnimFinished", whileAlive(this, [this] {
                          Object* ability =
                              _abilityManager
                                  ? _abilityManager->getAbilityByName(AbilityManager::SKIP_LEVEL_ABILITY_NAME)
                                  : nullptr;
                          if (auto* skip = as<SkipLevelAbility>(ability)) skip->skipLevelAnimFinished();
                      }));
}
