/*
 * Looks up the name of an event in a fixed table and calls the function that belongs to it. Each
 * function finds its target anew through the engine or the current board, and does nothing where a
 * link of that chain is missing. No pointer to a game object is kept between events.
 */
#include "animation/handle_special_event.h"

#include "board/meta_game_board.h"
#include "engine/gomble_engine.h"
#include "level/ability_manager.h"
#include "level/character.h"
#include "level/collision_manager.h"
#include "level/entity_manager.h"
#include "level/skip_level_ability.h"
#include "level/world.h"

#include <map>

namespace {

// Null without an engine, so callers test the result before they use it.
World* world() {
    const GombleEngine* engine = GombleEngine::getInstance();
    return engine ? engine->EngineWorld() : nullptr;
}

Character* character() {
    EntityManager* entities = world() ? world()->entityManager() : nullptr;
    return entities ? entities->currentActiveCharacter() : nullptr;
}

// The flag is a template argument because the table holds plain functions without parameters; each
// value gives a function of its own.
template <bool VISIBLE>
void showCharacter() {
    if (Character* shown = character()) shown->setVisible(VISIBLE);
}

// A body that isn't active touches nothing.
template <bool ACTIVE>
void activateCharacter() {
    if (Character* moved = character()) moved->body()->setActive(ACTIVE);
}

// The method to call is fixed at compile time for the same reason, so a further rule of the
// collision manager needs just a line in the table.
template <void (CollisionManager::*RULE)()>
void applyRule() {
    CollisionManager* rules = world() ? world()->collisionManager() : nullptr;
    if (rules) (rules->*RULE)();
}

void endSkippedLevel() {
    const AbilityManager* abilities = world() ? world()->abilityManager() : nullptr;
    if (!abilities) return;
    Object* ability = abilities->getAbilityByName(AbilityManager::SKIP_LEVEL_ABILITY_NAME);
    if (auto* skip = as<SkipLevelAbility>(ability)) skip->skipLevelAnimFinished();
}

void endAct() {
    if (MetaGameBoard* board = currentBoard()) board->handleSkullAnimFinish();
}

// The names are compared exactly, upper and lower case included.
const std::map<std::string, void (*)()> SPECIAL_EVENTS = {
    {"HideCharacter", showCharacter<false>},
    {"ShowCharacter", showCharacter<true>},
    {"HideCharacterPhysicsBody", activateCharacter<false>},
    {"ShowCharacterPhysicsBody", activateCharacter<true>},
    {"ShootCharacterFromAutoCannon", applyRule<&CollisionManager::onShootFromRawCannon>},
    {"ShootCharacterFromCannon", applyRule<&CollisionManager::onShootFromCannon>},
    {"ShootCharacterFromCannon_Finished", applyRule<&CollisionManager::onCannonRotatorLaunchAnimFinished>},
    {"SkipLevelAnimFinished", endSkippedLevel},
    {"SkullAnimFinished", endAct},
};

}  // namespace

void HandleSpecialEvent(const std::string& name) {
    const auto event = SPECIAL_EVENTS.find(name);
    if (event != SPECIAL_EVENTS.end()) event->second();
}
