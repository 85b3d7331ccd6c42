#include "economy/abilities.h"

#include "economy/initialization_manager.h"
#include "player/saved_game.h"
#include "player/telemetry_metric.h"

// clang-format off
const FamilyAbility ABILITIES[6] = {
    {.name = "TRAJECTORY_ABILITY", .character = "dad", .lootKind = "trajectory_ability", .picture = "trajectory",
     .startAmount = InitializationManager::INIT_POWERUP_TRAJECTORY,
     .catalogueWord = "trajectory", .promoName = "consumable_trajectory",
     .buyTitle = "BuyAbilityTrajectoryTitle",
     .buyMetric = TelemetryMetric::SCREEN_BUY_TRAJECTORY, .useMetric = TelemetryMetric::ABILITY_TRAJECTORY,
     .hudButton = "ui_powerup_trajectory_icon",
     .menuButton = "ui_powerup_dad_icon", .menuCount = "txt_powerup_amount_dad",
     .menuLock = "", .menuArrow = "tutorial_arrow_dad",
     .lessons = {"tutorial_trajectory", ""}, .menuEndsLesson = true, .barEndsLesson = true,
     .getCharges = &SavedGame::getTrajectoryAbility, .setCharges = &SavedGame::setTrajectoryAbility},
    {.name = "MAGNET_ABILITY", .character = "mom", .lootKind = "magnet_ability", .picture = "magnet",
     .startAmount = InitializationManager::INIT_POWERUP_MAGNET,
     .catalogueWord = "magnet", .promoName = "consumable_magnet",
     .buyTitle = "BuyAbilityMagnetTitle",
     .buyMetric = TelemetryMetric::SCREEN_BUY_MAGNET, .useMetric = TelemetryMetric::ABILITY_MAGNET,
     .hudButton = "ui_powerup_magnet_icon",
     .menuButton = "ui_powerup_mom_icon", .menuCount = "txt_powerup_amount_mom",
     .menuLock = "ui_powerup_mom_lock", .menuArrow = "tutorial_arrow_mom",
     .lessons = {"tutorial_magnet", ""}, .menuEndsLesson = true, .barEndsLesson = true,
     .getCharges = &SavedGame::getMagnetAbility, .setCharges = &SavedGame::setMagnetAbility},
    {.name = "STOP_ABILITY", .character = "sis", .lootKind = "stop_ability", .picture = "stop",
     .startAmount = InitializationManager::INIT_POWERUP_STOP,
     .catalogueWord = "stop", .promoName = "consumable_stop",
     .buyTitle = "BuyAbilityStopLockTitle",
     .buyMetric = TelemetryMetric::SCREEN_BUY_STOP, .useMetric = TelemetryMetric::ABILITY_STOP,
     .hudButton = "ui_powerup_stoplock_icon",
     .menuButton = "ui_powerup_sis_icon", .menuCount = "txt_powerup_amount_sis",
     .menuLock = "ui_powerup_sis_lock", .menuArrow = "tutorial_arrow_sis",
     .lessons = {"tutorial_stop", "tutorial_stop_second"}, .menuEndsLesson = false, .barEndsLesson = true,
     .getCharges = &SavedGame::getStopAbility, .setCharges = &SavedGame::setStopAbility},
    {.name = "SUPERCLEAN_ABILITY", .character = "bros", .lootKind = "superclean_ability", .picture = "superclean",
     .startAmount = InitializationManager::INIT_POWERUP_SUPERCLEAN,
     .catalogueWord = "superclean", .promoName = "consumable_superclean",
     .buyTitle = "BuyAbilitySupercleanTitle",
     .buyMetric = TelemetryMetric::SCREEN_BUY_SUPERCLEAN, .useMetric = TelemetryMetric::ABILITY_SUPERCLEAN,
     .hudButton = "ui_powerup_superclean_icon",
     .menuButton = "ui_powerup_bros_icon", .menuCount = "txt_powerup_amount_bros",
     .menuLock = "ui_powerup_bros_lock", .menuArrow = "tutorial_arrow_bros",
     .lessons = {"tutorial_superclean", "tutorial_superclean_second"}, .menuEndsLesson = false, .barEndsLesson = true,
     .getCharges = &SavedGame::getSupercleanAbility, .setCharges = &SavedGame::setSupercleanAbility},
    {.name = "REMOVE_OBSTACLE_ABILITY", .character = "gpop", .lootKind = "remove_ability", .picture = "break",
     .startAmount = InitializationManager::INIT_POWERUP_BREAK,
     .catalogueWord = "remove", .promoName = "consumable_remove",
     .buyTitle = "BuyAbilityBreakObstacleTitle",
     .buyMetric = TelemetryMetric::SCREEN_BUY_REMOVE, .useMetric = TelemetryMetric::ABILITY_REMOVE,
     .hudButton = "ui_powerup_breakobstacle_icon",
     .menuButton = "ui_powerup_gpop_icon", .menuCount = "txt_powerup_amount_gpop",
     .menuLock = "ui_powerup_gpop_lock", .menuArrow = "tutorial_arrow_gpop",
     .lessons = {"tutorial_break", "tutorial_break_second"}, .menuEndsLesson = false, .barEndsLesson = false,
     .getCharges = &SavedGame::getRemoveAbility, .setCharges = &SavedGame::setRemoveAbility},
    {.name = "SKIP_LEVEL_ABILITY", .character = "", .lootKind = "skip_ability", .picture = "skip",
     .startAmount = InitializationManager::INIT_POWERUP_SKIP,
     .catalogueWord = "skip", .promoName = "consumable_skip",
     .buyTitle = "BuyAbilitySkipLevelTitle",
     .buyMetric = TelemetryMetric::SCREEN_BUY_SKIP, .useMetric = TelemetryMetric::ABILITY_SKIP,
     .hudButton = "ui_powerup_family_icon",
     .menuButton = "ui_powerup_family_icon", .menuCount = "txt_powerup_amount_family",
     .menuLock = "ui_powerup_family_icon_empty", .menuArrow = "",
     .lessons = {"", ""}, .menuEndsLesson = false, .barEndsLesson = false,
     .getCharges = &SavedGame::getSkipLevelAbility, .setCharges = &SavedGame::setSkipLevelAbility},
};
// clang-format on

const FamilyAbility* findAbility(const char* FamilyAbility::*column, const std::string& value) {
    for (const FamilyAbility& ability : ABILITIES) {
        if (ability.*column == value) return &ability;
    }
    return nullptr;
}

const FamilyAbility* findTaughtAbility(const std::string& tutorial) {
    for (const FamilyAbility& ability : ABILITIES) {
        if (ability.isTaughtBy(tutorial)) return &ability;
    }
    return nullptr;
}

bool FamilyAbility::isTaughtBy(const std::string& tutorial) const {
    return !tutorial.empty() && (tutorial == lessons[0] || tutorial == lessons[1]);
}

int FamilyAbility::charges() const {
    return (SavedGame::getInstance().*getCharges)();
}

void FamilyAbility::addCharges(int amount) const {
    (SavedGame::getInstance().*setCharges)(charges() + amount);
}
