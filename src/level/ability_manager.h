#pragma once

#include "level/ability.h"

#include <string_view>

// The powers of the family in one level, by name. They cost nothing here: who offers one
// takes the player's charge first.
class AbilityManager final : public Object {
public:
    static constexpr const char* MAGNET_ABILITY_NAME = "MAGNET_ABILITY";
    static constexpr const char* TRAJECTORY_ABILITY_NAME = "TRAJECTORY_ABILITY";
    static constexpr const char* SUPERCLEAN_ABILITY_NAME = "SUPERCLEAN_ABILITY";
    static constexpr const char* REMOVE_OBSTACLE_ABILITY = "REMOVE_OBSTACLE_ABILITY";
    static constexpr const char* SLOW_DOWN_ABILITY = "SLOWDOWN_ABILITY";  // nobody offers it yet
    static constexpr const char* STOP_ABILITY = "STOP_ABILITY";
    static constexpr const char* SKIP_LEVEL_ABILITY_NAME = "SKIP_LEVEL_ABILITY";

    explicit AbilityManager(World* world);
    void cleanUp();  // the level has ended: stops nothing

    // Only one that is off: one that is on would go off.
    void startAbility(std::string_view name);
    void stopAllAbilities();

    Ability* getAbilityByName(std::string_view name) const;  // in any case of letters; null when unknown
    bool isAbilityActiveByName(std::string_view name) const;
    bool isAbilityActive() const;  // any that belongs to one member of the family
    // The try is over, so a charge would be lost.
    bool areAbilitiesDisable() const;
    int checkNumPowerupsForCharacter() const;  // charges of the current character's ability

    void update(double milliseconds);
    void loadAssets();

private:
    World* _world;
    std::vector<Ref<Ability>> _abilities;
};
