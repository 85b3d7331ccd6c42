#pragma once

#include "player/level_score.h"
#include "player/map_data.h"
#include "player/metagame_data.h"
#include "player/player_data.h"

#include <map>
#include <string>
#include <vector>

// Everything the player has reached, and the rules by which it grows. Change it here, then
// call DataLayer::save().
//
// Getters give plain values. The records behind them (getLevelScore, getAct, playerData ...)
// are made of Tracked values, which read and are assigned like plain ones, too: they remember
// by themselves what the game server has yet to hear. Chapters count from 1 to 4, acts from 1
// to 3, levels from 1 to 30 within their chapter. Outside of that there is nothing: records
// are null, levels locked, counts 0, and changes do nothing.
class SavedGame final {
public:
    using Flags = std::map<std::string, bool>;
    static constexpr int LEVEL_COUNT = 120;
    static constexpr int ACT_COUNT = 12;

    static SavedGame& getInstance();

    // A level that was won: the best of each value counts, the peppers always. Nothing
    // happens for levels outside the story.
    void saveGameScore(int chapter, int act, int level, int peppers, int time, int score);
    // What the game server knows of a level takes the place of what is here.
    void setGameScore(int chapter, int level, int peppers, int time, int score);
    LevelScore* getLevelScore(int chapter, int level);

    MetagameData* getAct(int chapter, int act);
    int getActScore(int chapter, int act);
    void setActScore(int chapter, int act, int score);
    void updateActScore(int chapter, int act);
    bool isActCompleted(int chapter, int act);
    void completeAct(int chapter, int act);  // the player goes on to the start of the next one
    int getPeppersPerAct(int chapter, int act);
    int getTotalChapterPeppers(int chapter);

    // By name, bonusLevel1 to bonusLevel3: earned and not yet launched.
    Flags getBonusLevelsPlayed(int chapter, int act);
    void setBonusLevelsPlayed(int chapter, int act, const Flags& flags);
    void setBonusLevelPlayed(int chapter, int act, const std::string& name, bool flag);

    // An index counts the levels of the whole story from 0.
    int getLevelCount() const { return LEVEL_COUNT; }
    bool isLevelUnlocked(int chapter, int level);
    void unlockLevel(int chapter, int level = 1);
    void unlockLevelByIndex(int index);
    void lockLevelByID(int index);
    bool getLockLevelByIndex(int index);
    int getUnlockedLevel(int chapter);  // how many are open from the first one on
    bool isLevelCompletedByIndex(int index);
    void setIsLevelCompleted(int chapter, int level, bool flag);

    int getPeppers() const { return _player.numberPeppers; }
    void addPeppers(int count) { setPeppers(getPeppers() + count); }
    void setPeppers(int count) { _player.numberPeppers = count; }

    int getEnergy() const { return _player.numberEnergy; }
    void addEnergy(int count) { setEnergy(getEnergy() + count); }
    void removeEnergy(int count);
    void setEnergy(int count) { _player.numberEnergy = count; }

    int getHearts() const { return _player.numberHearts; }
    void addHearts(int count);
    void removeHearts(int count);
    void setHearts(int count) { _player.numberHearts = count; }

    // The coins. They never fall below 0.
    int getDedazir() const { return _player.numberDedazir; }
    void addDedazir(int count);
    void removeDedazir(int count);
    void setDedazir(int count) { _player.numberDedazir = count; }

    // Moments in milliseconds since 1970. Those that the game server stamps itself needn't be
    // sent back: markChanged is false for them.
    double getLastTimePlayed() const { return _player.lastTimePlayed; }
    void setLastTimePlayed(double time, bool markChanged = true);
    double getDailyRewardDateTime() const { return _player.dailyRewardDateTime; }
    void setDailyRewardDateTime(double time, bool markChanged = true);
    int getDailyRewardLevel() const { return _player.dailyRewardLevel; }
    void setDailyRewardLevel(int level) { _player.dailyRewardLevel = level; }
    double getDailyGiftedEnergyTime() const { return _player.dailyGiftedEnergyTime; }
    void setDailyGiftedEnergyTime(double time) { _player.dailyGiftedEnergyTime = time; }
    int getDailyGiftedEnergyCount() const { return _player.dailyGiftedEnergyCount; }
    void setDailyGiftedEnergyCount(int count) { _player.dailyGiftedEnergyCount = count; }
    int getNumberDailyHearts() const { return _player.numberDailyHearts; }
    void setNumberDailyHearts(int count) { _player.numberDailyHearts = count; }
    int getNumberDailyKavixHearts() const { return _player.numberDailyKavixHearts; }
    void setNumberDailyKavixHearts(int count) { _player.numberDailyKavixHearts = count; }
    int getNumberTimePlayed() const { return _player.numberTimePlayed; }
    void setNumberTimePlayed(int count) { _player.numberTimePlayed = count; }
    int getEditorScreenViews() const { return _player.numberEditorScreenViews; }
    void setEditorScreenViews(int count) { _player.numberEditorScreenViews = count; }
    const std::map<std::string, double>& getLastFriendVisit() const { return _player.lastFriendVisit; }
    void setLastFriendVisit(std::map<std::string, double> visits) {
        _player.lastFriendVisit = std::move(visits);
    }

    // By the names that the root gives the family: true is locked.
    Flags getCharacterLock() const;
    void setCharacterLock(const Flags& locks);
    bool isCharacterLock(const std::string& character) const;
    void saveCharacterLock(const std::string& character, bool locked);
    void unlockCharacter(const std::string& character) { saveCharacterLock(character, false); }
    bool areCharacterAllLock() const;

    // BUILD_EDITOR, FEATURED_MAP, TOP_WEEKLY or CHALLENGE; anything else is locked.
    bool isSocialElementLock(const std::string& name) const;
    bool getBuildEditorLock() const { return _player.buildEditorLock; }
    void setBuildEditor(bool locked) { _player.buildEditorLock = locked; }
    bool getFeaturedMapsLock() const { return _player.featuredMapLock; }
    void setFeaturedMapsLock(bool locked) { _player.featuredMapLock = locked; }
    bool getTopWeeklyLock() const { return _player.topWeeklyMapLock; }
    void setTopWeeklyLock(bool locked) { _player.topWeeklyMapLock = locked; }
    bool getChallengeLock() const { return _player.challengeLock; }
    void setChallengeLock(bool locked) { _player.challengeLock = locked; }

    // True: the level editor offers what that chapter is built of.
    std::vector<bool> getEditorThemeUnlock() const;
    void setEditorThemeUnlock(const std::vector<bool>& flags);
    void saveEditorThemeUnlock(int chapter, bool flag);

    // The charges that are left of each ability.
    int getRemoveAbility() const { return _ability.removeAbility; }
    int getMagnetAbility() const { return _ability.magnetAbility; }
    int getTrajectoryAbility() const { return _ability.trajectoryAbility; }
    int getSupercleanAbility() const { return _ability.supercleanAbility; }
    int getStopAbility() const { return _ability.stopAbility; }
    int getSkipLevelAbility() const { return _ability.skipLevelAbility; }
    void setRemoveAbility(int count) { _ability.removeAbility = count; }
    void setMagnetAbility(int count) { _ability.magnetAbility = count; }
    void setTrajectoryAbility(int count) { _ability.trajectoryAbility = count; }
    void setSupercleanAbility(int count) { _ability.supercleanAbility = count; }
    void setStopAbility(int count) { _ability.stopAbility = count; }
    void setSkipLevelAbility(int count) { _ability.skipLevelAbility = count; }
    void addRemoveAbility(int count) { setRemoveAbility(getRemoveAbility() + count); }
    void addMagnetAbility(int count) { setMagnetAbility(getMagnetAbility() + count); }
    void addTrajectoryAbility(int count) { setTrajectoryAbility(getTrajectoryAbility() + count); }
    void addSupercleanAbility(int count) { setSupercleanAbility(getSupercleanAbility() + count); }
    void addStopAbility(int count) { setStopAbility(getStopAbility() + count); }
    void addSkipLevelAbility(int count) { setSkipLevelAbility(getSkipLevelAbility() + count); }

    bool isMusicMuted() const { return _settings.musicSettings; }
    void setMusicMuted(bool muted) { _settings.musicSettings = muted; }
    bool isSoundMuted() const { return _settings.soundSettings; }
    void setSoundMuted(bool muted) { _settings.soundSettings = muted; }
    const std::string& getLanguageSettings() const { return _settings.languageSettings; }
    void setLanguageSettings(const std::string& name) { _settings.languageSettings = name; }

    int getStoryNodePosition() const { return _player.storyNodePosition; }
    void setStoryNodePosition(int position) { _player.storyNodePosition = position; }
    bool getActBlockerUnlocked() const { return _player.actBlockerUnlocked; }
    void setActBlockerUnlocked(bool flag) { _player.actBlockerUnlocked = flag; }

    // What a player sees or gets for the first time only.
    bool getStoryScreenFlag() const { return _player.storyScreenFlag; }
    void setStoryScreenFlag(bool flag) { _player.storyScreenFlag = flag; }
    bool isFirstHeartsReceived() const { return _player.firstHeartsReceived; }
    void setFirstHeartsReceived(bool flag) { _player.firstHeartsReceived = flag; }
    bool getBuilderTutorialPlayed() const { return _player.builderTutorialPlayed; }
    void setBuilderTutorialPlayed(bool flag) { _player.builderTutorialPlayed = flag; }
    bool getChapterMenuScreenShowedOnce() const { return _player.chapterMenuScreenShowedOnce; }
    void setChapterMenuScreenShowedOnce(bool flag) { _player.chapterMenuScreenShowedOnce = flag; }
    bool getStoryMenuScreenShowedOnce() const { return _player.storyMenuScreenShowedOnce; }
    void setStoryMenuScreenShowedOnce(bool flag) { _player.storyMenuScreenShowedOnce = flag; }
    bool getMetagameMenuScreenShowedOnce() const { return _player.metagameMenuScreenShowedOnce; }
    void setMetagameMenuScreenShowedOnce(bool flag) { _player.metagameMenuScreenShowedOnce = flag; }
    bool getPopupInterstitialShowedOnce() const { return _player.popupInterstitialShowedOnce; }
    void setPopupInterstitialShowedOnce(bool flag) { _player.popupInterstitialShowedOnce = flag; }
    bool getGameMenuScreenShowedOnce() const { return _player.gameMenuScreenShowedOnce; }
    void setGameMenuScreenShowedOnce(bool flag) { _player.gameMenuScreenShowedOnce = flag; }

    // Whose progress it is on the game server.
    const std::string& getUsername() const { return _player.username; }
    void setUsername(const std::string& name) { _player.username = name; }
    bool getHasMap() const { return _player.hasMap; }  // has shared a level
    void setHasMap(bool flag) { _player.hasMap = flag; }

    // The levels that the player has built.
    const MapData& getMapData() const { return _map; }
    const std::vector<int>& getCustomMapPosition() const { return _map.customMapPosition; }
    void setCustomMapPosition(std::vector<int> ids);
    void saveCustomMapPosition() { _map.saveCustomMapPosition(); }
    int getClickedSlotIndex() const { return _map.clickedMapSlotIndex; }
    void setClickedSlotIndex(int slot) { _map.clickedMapSlotIndex = slot; }

private:
    SavedGame();
    LevelScore* levelAt(int index);

    PlayerData _player;
    AbilityData _ability;
    SettingsData _settings;
    UnlockData _unlock;
    MapData _map;
    std::vector<LevelScore> _levels;
    std::vector<MetagameData> _acts;
};
