#include "play/bonus_level_manager.h"

#include "board/progress_bar_manager.h"
#include "engine/gomble_engine.h"
#include "level/entity_manager.h"
#include "level/power_up.h"
#include "level/render_entity.h"
#include "level/world.h"
#include "play/map_manager.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "server/data_layer.h"
#include "story/level_manager.h"
#include "story/mission_manager.h"

#include <cmath>

namespace {

constexpr const char* PLAYS[] = {BonusLevelManager::BONUS_LEVEL_NAME_1, BonusLevelManager::BONUS_LEVEL_NAME_2,
                                 BonusLevelManager::BONUS_LEVEL_NAME_3};

using Act = MissionManager::ActPlace;

SavedGame::Flags waitingPlays() {
    const Act& act = MissionManager::shownAct();
    return SavedGame::getInstance().getBonusLevelsPlayed(act.chapter, act.act);
}

void saveWaiting(const Act& act, const std::string& play, bool waits) {
    SavedGame::getInstance().setBonusLevelPlayed(act.chapter, act.act, play, waits);
    DataLayer::getInstance().save();
}

Level playNamed(const std::string& name) {
    const Level* level = engine().EngineLevelManager()->getPeppersPerActLevel(name);
    return level ? *level : Level{.percentage = 100, .levelName = name};
}

void show(PowerUp& powerUp, bool visible) {
    powerUp.renderEntity()->setVisible(visible);
    powerUp.body()->setAwake(visible);
}

}  // namespace

void BonusLevelManager::createRewardTable(const Xml& lootTables) {
    _rewardLootTable = make<LootTable>(BONUS_LEVEL, lootTables);
}

bool BonusLevelManager::canLaunchBonusLevel(int which) const {
    SavedGame::Flags waiting = waitingPlays();
    for (int play = 1; play <= int(std::size(PLAYS)); ++play) {
        if ((which == 0 || which == play) && waiting[PLAYS[play - 1]]) return true;
    }
    return false;
}

void BonusLevelManager::tryLaunchBonusLevel() {
    SavedGame::Flags waiting = waitingPlays();
    for (const char* play : PLAYS) {
        if (!waiting[play]) continue;
        _currentBonusLevel = playNamed(play);
        return launchBonusLevel();
    }
}

// It waits like the others until it is over: a price is never paid for nothing.
void BonusLevelManager::launchBonusLevelPaid() {
    keepPaidPlay(MissionManager::shownAct());
    _currentBonusLevel = playNamed(BONUS_LEVEL_NAME_3);
    launchBonusLevel();
}

void BonusLevelManager::keepPaidPlay(const Act& act) {
    saveWaiting(act, BONUS_LEVEL_NAME_3, true);
}

void BonusLevelManager::begin() {
    _isPlayed = true;
}

void BonusLevelManager::end() {
    if (std::exchange(_isPlayed, false))
        saveWaiting(MissionManager::shownAct(), _currentBonusLevel.levelName, false);
}

void BonusLevelManager::launchBonusLevel() {
    cleanUp();
    const auto [chapter, act] = MissionManager::shownAct();
    engine().EngineMapManager()->play(make<PlayedLevel>(
        PlayedLevel::Kind::Bonus,
        engine().EngineMissionManager()->settingsOf(chapter, act, MissionManager::BONUS_LEVEL_NUMBER)));
}

void BonusLevelManager::actionTryLaunchBonusLevel(const ActionArgs& args) {
    if (!ProgressBarManager::getInstance().isBonusButtonActive()) return;
    if (canLaunchBonusLevel()) {
        tryLaunchBonusLevel();
    } else if (engine().isInNavigationMenu()) {
        engine().EnginePopupManager()->showPopup(PopupManager::POPUP_BONUS_REQ_PEPPERS, args);
    }
}

bool BonusLevelManager::haveEnoughPeppersToHavePlayedBonusStage(int which) const {
    if (which < 1 || which > int(std::size(PLAYS))) return false;
    const Level* level = engine().EngineLevelManager()->getPeppersPerActLevel(PLAYS[which - 1]);
    const auto [chapter, act] = MissionManager::shownAct();
    return level && SavedGame::getInstance().getPeppersPerAct(chapter, act) >= level->requiredAmount;
}

void BonusLevelManager::initBonusLevel() {
    _currentRewards.clear();
    _boxes.clear();
    std::vector<PowerUp*> powerUps;
    EntityManager& entities = *engine().EngineWorld()->entityManager();
    for (const Ref<PhysicEntity>& entity : entities.entityList()) {
        auto* powerUp = as<PowerUp>(entity);
        if (!powerUp) continue;
        show(*powerUp, true);
        if (entities.getDeletionState(powerUp)) continue;
        powerUps.push_back(powerUp);
        _boxes[powerUp->id()] = powerUp->getReward();
    }
    // In this order: a product just below a whole number hides one less.
    const auto hidden = size_t((1 - _currentBonusLevel.percentage / 100.0) * double(powerUps.size()));
    for (size_t i = powerUps.size() - std::min(hidden, powerUps.size()); i < powerUps.size(); ++i)
        show(*powerUps[i], false);
}

Ref<MysteryBox> BonusLevelManager::getPreviousRewardBoxById(const std::string& powerUp) {
    const auto box = _boxes.extract(powerUp);
    return box ? box.mapped() : nullptr;
}

void BonusLevelManager::addRewardBox(const Ref<MysteryBox>& box) {
    _currentRewards.push_back(box);
}

void BonusLevelManager::openRewardBoxes() {
    for (const Ref<MysteryBox>& box : _currentRewards) box->open();
}

int BonusLevelManager::numAwards(const std::string& lootType) const {
    int count = 0;
    for (const Ref<MysteryBox>& box : _currentRewards) {
        for (const Loot& loot : box->loots()) count += loot.type == lootType;
    }
    return count;
}

void BonusLevelManager::cleanUp() {
    _currentRewards.clear();
    _boxes.clear();
    _usePreviousMysteryBoxes = false;
}

const NamedActions& BonusLevelManager::namedActions() const {
    static const NamedActions names = {{
        action<&BonusLevelManager::actionTryLaunchBonusLevel>("actionTryLaunchBonusLevel"),
    }};
    return names;
}
