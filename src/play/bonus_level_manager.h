#pragma once

#include "economy/loot_table.h"
#include "engine/action_target.h"
#include "story/level.h"
#include "story/mission_manager.h"

#include <map>
#include <string>
#include <vector>

// The bonus level of an act: earned with peppers, played for what is in its power-ups.
// An act has three plays; the later ones show more power-ups.
class BonusLevelManager final : public Object, public ActionTarget {
public:
    // A line of data/levelData.xml, and the name under which a play is saved.
    static constexpr const char* BONUS_LEVEL_NAME_1 = "bonusLevel1";
    static constexpr const char* BONUS_LEVEL_NAME_2 = "bonusLevel2";
    static constexpr const char* BONUS_LEVEL_NAME_3 = "bonusLevel3";
    static constexpr const char* BONUS_LEVEL = "bonuslevel";  // what is in the power-ups

    void createRewardTable(const Xml& lootTables);
    LootTable* rewardLootTable() const { return _rewardLootTable.get(); }

    // In the act that is shown: the first, second or third play waits, or (0) any of them.
    bool canLaunchBonusLevel(int which = 0) const;
    void tryLaunchBonusLevel();                              // the first one that waits
    void launchBonusLevelPaid();                             // one more
    void keepPaidPlay(const MissionManager::ActPlace& act);  // it waits there
    void actionTryLaunchBonusLevel(const ActionArgs& args);  // or tells what is missing
    // Won or left, the play has been had. Until then it waits: the game may be killed.
    void begin();
    void end();
    // On the board that is shown.
    bool haveEnoughPeppersToHavePlayedBonusStage(int which) const;

    // A new try: all power-ups are back, and some of them hidden.
    void initBonusLevel();
    // The same level again, with the same things inside.
    bool usePreviousMysteryBoxes() const { return _usePreviousMysteryBoxes; }
    void setUsePreviousMysteryBoxes(bool use) { _usePreviousMysteryBoxes = use; }
    Ref<MysteryBox> getPreviousRewardBoxById(const std::string& powerUp);

    // What the player catches, and gets when the level is won.
    void addRewardBox(const Ref<MysteryBox>& box);
    void openRewardBoxes();
    int numAwards(const std::string& lootType) const;  // "energy", "stop_ability"
    const std::vector<Ref<MysteryBox>>& currentRewards() const { return _currentRewards; }

    void cleanUp();

private:
    const NamedActions& namedActions() const override;
    void launchBonusLevel();

    Ref<LootTable> _rewardLootTable;
    Level _currentBonusLevel;  // the play that runs
    bool _isPlayed = false;
    std::vector<Ref<MysteryBox>> _currentRewards;
    std::map<std::string, Ref<MysteryBox>> _boxes;  // by the power-up that holds them
    bool _usePreviousMysteryBoxes = false;
};
