#pragma once

#include "platform/object.h"

#include <string>

// The powers of the family, in one level. A world has none until abilities exist.
class AbilityManager : public Object {
public:
    static constexpr const char* MAGNET_ABILITY_NAME = "MAGNET_ABILITY";
    static constexpr const char* TRAJECTORY_ABILITY_NAME = "TRAJECTORY_ABILITY";
    static constexpr const char* SUPERCLEAN_ABILITY_NAME = "SUPERCLEAN_ABILITY";
    static constexpr const char* REMOVE_OBSTACLE_ABILITY = "REMOVE_OBSTACLE_ABILITY";
    static constexpr const char* STOP_ABILITY = "STOP_ABILITY";
    static constexpr const char* SKIP_LEVEL_ABILITY_NAME = "SKIP_LEVEL_ABILITY";

    virtual void update(double milliseconds) = 0;
    virtual void stopAllAbilities() = 0;
    virtual void startAbility(const std::string& /*name*/) {}
    virtual bool isAbilityActiveByName(const std::string& name) const = 0;
    virtual bool isAbilityActive() const = 0;  // any but that which skips the level
    virtual Object* getAbilityByName(const std::string& name) const = 0;
    virtual int checkNumPowerupsForCharacter() const = 0;  // charges of the current character's ability
    virtual void cleanUp() = 0;
};
