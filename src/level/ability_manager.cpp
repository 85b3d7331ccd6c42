/*
 * Owns one instance of each ability of a level and finds them by name for starting and for
 * queries. Updates, asset loading and stopping go to the whole list in its order. Who owns an
 * ability, and how many charges are left, comes from the economy's table instead.
 */
#include "level/ability_manager.h"

#include "economy/abilities.h"
#include "engine/gomble_engine.h"
#include "level/character.h"
#include "level/entity_manager.h"
#include "level/level_session.h"
#include "level/magnet_ability.h"
#include "level/remove_obstacle_ability.h"
#include "level/skip_level_ability.h"
#include "level/slow_down_ability.h"
#include "level/stop_ability.h"
#include "level/super_clean_ability.h"
#include "level/trajectory_ability.h"
#include "level/world.h"
#include "sound/sound_manager.h"

#include <algorithm>
#include <cctype>

namespace {

bool isSameName(std::string_view a, std::string_view b) {
    // Taking an unsigned char matters: std::tolower is undefined for negative values other than
    // EOF, which a plain char may hold.
    constexpr auto lower = [](unsigned char letter) { return std::tolower(letter); };
    return std::ranges::equal(a, b, {}, lower, lower);
}

}  // namespace

AbilityManager::AbilityManager(World* world)
    : _world(world),
      _abilities{
          make<RemoveObstacleAbility>(world), make<MagnetAbility>(world),   make<TrajectoryAbility>(world),
          make<SuperCleanAbility>(world),     make<SlowDownAbility>(world), make<StopAbility>(world),
          make<SkipLevelAbility>(world),
      } {}

// With the list empty, later lookups give null and startAbility returns before it touches the
// world. areAbilitiesDisable has no such guard and must not be called after this.
void AbilityManager::cleanUp() {
    _abilities.clear();
    _world = nullptr;
}

void AbilityManager::startAbility(std::string_view name) {
    const Ref<Ability> ability = getAbilityByName(name);
    if (!ability) return;
    ability->startAbility();
    // Passes on the ability's own name, so the session gets one spelling whatever case the caller
    // used.
    _world->session().onAbility(ability->abilityName());
    SoundManager::getInstance().playAbilityStarted();
}

void AbilityManager::stopAllAbilities() {
    for (const Ref<Ability>& ability : _abilities) ability->stopAbility();
}

Ability* AbilityManager::getAbilityByName(std::string_view name) const {
    const auto found = std::ranges::find_if(
        _abilities, [&](const Ref<Ability>& ability) { return isSameName(ability->abilityName(), name); });
    return found == _abilities.end() ? nullptr : found->get();
}

bool AbilityManager::isAbilityActiveByName(std::string_view name) const {
    const Ability* ability = getAbilityByName(name);
    return ability && ability->isAbilityActive();
}

bool AbilityManager::isAbilityActive() const {
    // Entries without a character are skipped, so an ability that belongs to nobody doesn't count
    // even while it is on.
    return std::ranges::any_of(ABILITIES, [this](const FamilyAbility& ability) {
        return *ability.character && isAbilityActiveByName(ability.name);
    });
}

bool AbilityManager::areAbilitiesDisable() const {
    // With no character yet, the answer is false.
    const Character* character = _world->entityManager()->getLastCharacter();
    return character && character->isTryOver();
}

int AbilityManager::checkNumPowerupsForCharacter() const {
    const FamilyAbility* own = findAbility(&FamilyAbility::character, GombleEngine::CURRENT_CHARACTER);
    // The second check keeps an unset current character from matching an entry that has none; such
    // cases count as 0 charges.
    return own && *own->character ? own->charges() : 0;
}

void AbilityManager::update(double milliseconds) {
    for (const Ref<Ability>& ability : _abilities) ability->update(milliseconds);
}

void AbilityManager::loadAssets() {
    for (const Ref<Ability>& ability : _abilities) ability->loadAssets();
}
