#include "economy/abilities.h"

#include "player/saved_game.h"

// clang-format off
const FamilyAbility ABILITIES[6] = {
    {.name = "TRAJECTORY_ABILITY", .character = "dad", .lootKind = "trajectory_ability", .picture = "trajectory",
     .startAmount = "TRAJECTORY",
     .catalogueWord = "trajectory", .promoName = "consumable_trajectory",
     .buyTitle = "BuyAbilityTrajectoryTitle",
     .buyMetric = "screenBuyTrajectory", .hudButton = "ui_powerup_trajectory_icon",
     .getCharges = &SavedGame::getTrajectoryAbility, .setCharges = &SavedGame::setTrajectoryAbility},
    {.name = "MAGNET_ABILITY", .character = "mom", .lootKind = "magnet_ability", .picture = "magnet",
     .startAmount = "MAGNET",
     .catalogueWord = "magnet", .promoName = "consumable_magnet",
     .buyTitle = "BuyAbilityMagnetTitle",
     .buyMetric = "screenBuyMagnet", .hudButton = "ui_powerup_magnet_icon",
     .getCharges = &SavedGame::getMagnetAbility, .setCharges = &SavedGame::setMagnetAbility},
    {.name = "STOP_ABILITY", .character = "sis", .lootKind = "stop_ability", .picture = "stop",
     .startAmount = "STOP",
     .catalogueWord = "stop", .promoName = "consumable_stop",
     .buyTitle = "BuyAbilityStopLockTitle",
     .buyMetric = "screenBuyStop", .hudButton = "ui_powerup_stoplock_icon",
     .getCharges = &SavedGame::getStopAbility, .setCharges = &SavedGame::setStopAbility},
    {.name = "SUPERCLEAN_ABILITY", .character = "bros", .lootKind = "superclean_ability", .picture = "superclean",
     .startAmount = "SUPERCLEAN",
     .catalogueWord = "superclean", .promoName = "consumable_superclean",
     .buyTitle = "BuyAbilitySupercleanTitle",
     .buyMetric = "screenBuySuperclean", .hudButton = "ui_powerup_superclean_icon",
     .getCharges = &SavedGame::getSupercleanAbility, .setCharges = &SavedGame::setSupercleanAbility},
    {.name = "REMOVE_OBSTACLE_ABILITY", .character = "gpop", .lootKind = "remove_ability", .picture = "break",
     .startAmount = "BREAK",
     .catalogueWord = "remove", .promoName = "consumable_remove",
     .buyTitle = "BuyAbilityBreakObstacleTitle",
     .buyMetric = "screenBuyRemove", .hudButton = "ui_powerup_breakobstacle_icon",
     .getCharges = &SavedGame::getRemoveAbility, .setCharges = &SavedGame::setRemoveAbility},
    {.name = "SKIP_LEVEL_ABILITY", .character = "", .lootKind = "skip_ability", .picture = "skip",
     .startAmount = "SKIP",
     .catalogueWord = "skip", .promoName = "consumable_skip",
     .buyTitle = "BuyAbilitySkipLevelTitle",
     .buyMetric = "screenBuySkip", .hudButton = "ui_powerup_family_icon",
     .getCharges = &SavedGame::getSkipLevelAbility, .setCharges = &SavedGame::setSkipLevelAbility},
};
// clang-format on

const FamilyAbility* findAbility(const char* FamilyAbility::*column, const std::string& value) {
    for (const FamilyAbility& ability : ABILITIES) {
        if (ability.*column == value) return &ability;
    }
    return nullptr;
}

int FamilyAbility::charges() const {
    return (SavedGame::getInstance().*getCharges)();
}

void FamilyAbility::addCharges(int amount) const {
    (SavedGame::getInstance().*setCharges)(charges() + amount);
}
