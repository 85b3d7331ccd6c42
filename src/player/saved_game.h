#pragma once

#include "player/progress.h"

#include <memory>

// Everything the player has reached, and the rules by which it grows. Change it here, then
// call DataLayer::save().
//
// Getters give plain values. The records behind them (getLevelScore, getAct) are made of
// Tracked values, which read and are assigned like plain ones, too: they remember by
// themselves what the game server has yet to hear. Chapters count from 1 to 4, acts from 1
// to 3, levels from 1 to 30 within their chapter. Outside of that there is nothing: records
// are null, levels locked, counts 0, and changes do nothing.
class SavedGame final {
public:
    using Flags = std::map<std::string, bool>;

    static SavedGame& getInstance();

    // For the file and the game server: everyone else asks for what they need.
    Progress& progress() { return *_progress; }
    // Nothing of whoever played before outlives him.
    void startAnew() { _progress = std::make_shared<Progress>(); }
    // Answers may come for records that are gone by then.
    std::weak_ptr<Progress> handle() const { return _progress; }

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

    // By name, bonusLevel1 to bonusLevel3: earned and not yet launched.
    Flags getBonusLevelsPlayed(int chapter, int act);
    void setBonusLevelPlayed(int chapter, int act, const std::string& name, bool flag);

    // An index counts the levels of the whole story from 0.
    int getLevelCount() const { return int(_progress->levels.size()); }
    bool isLevelUnlocked(int chapter, int level);
    void unlockLevel(int chapter, int level = 1);
    void lockLevelByID(int index);
    void setIsLevelCompleted(int chapter, int level, bool flag);

    int getPeppers() const { return _progress->player.numberPeppers; }
    void addPeppers(int count) { setPeppers(getPeppers() + count); }
    void setPeppers(int count) { _progress->player.numberPeppers = count; }

    int getEnergy() const { return _progress->player.numberEnergy; }
    void addEnergy(int count) { setEnergy(getEnergy() + count); }
    void removeEnergy(int count);
    void setEnergy(int count) { _progress->player.numberEnergy = count; }

    int getHearts() const { return _progress->player.numberHearts; }
    void addHearts(int count);
    void removeHearts(int count);
    void setHearts(int count) { _progress->player.numberHearts = count; }

    // The coins. They never fall below 0. The game server keeps those of a player who is connected; it hears
    // of what changes here with the rest.
    int getDedazir() const;
    void addDedazir(int count);
    void removeDedazir(int count);
    void setDedazir(int count);

    // Moments in milliseconds since 1970. Those that the game server stamps itself needn't be
    // sent back: markChanged is false for them.
    double getLastTimePlayed() const { return _progress->player.lastTimePlayed; }
    void setLastTimePlayed(double time, bool markChanged = true);
    double getDailyRewardDateTime() const { return _progress->player.dailyRewardDateTime; }
    void setDailyRewardDateTime(double time, bool markChanged = true);
    int getDailyRewardLevel() const { return _progress->player.dailyRewardLevel; }
    void setDailyRewardLevel(int level) { _progress->player.dailyRewardLevel = level; }
    double getDailyGiftedEnergyTime() const { return _progress->player.dailyGiftedEnergyTime; }
    void setDailyGiftedEnergyTime(double time) { _progress->player.dailyGiftedEnergyTime = time; }
    int getDailyGiftedEnergyCount() const { return _progress->player.dailyGiftedEnergyCount; }
    void setDailyGiftedEnergyCount(int count) { _progress->player.dailyGiftedEnergyCount = count; }
    int getNumberDailyHearts() const { return _progress->player.numberDailyHearts; }
    void setNumberDailyHearts(int count) { _progress->player.numberDailyHearts = count; }
    double getDailyHeartsDay() const { return _progress->player.dayOfHearts(); }
    void setDailyHeartsDay(int day) { _progress->player.dailyHeartsDay = day; }
    int getNumberDailyKavixHearts() const { return _progress->player.numberDailyKavixHearts; }
    void setNumberDailyKavixHearts(int count) { _progress->player.numberDailyKavixHearts = count; }
    int getNumberTimePlayed() const { return _progress->player.numberTimePlayed; }
    void setNumberTimePlayed(int count) { _progress->player.numberTimePlayed = count; }
    void raiseNumberTimePlayed();  // by one, unless it is full
    int getEditorScreenViews() const { return _progress->player.numberEditorScreenViews; }
    void setEditorScreenViews(int count) { _progress->player.numberEditorScreenViews = count; }
    const std::map<std::string, double>& getLastFriendVisit() const {
        return _progress->player.lastFriendVisit;
    }
    void setLastFriendVisit(std::map<std::string, double> visits) {
        _progress->player.lastFriendVisit = std::move(visits);
    }

    // By the names that the root gives the family: true is locked.
    bool isCharacterLock(const std::string& character) const;
    void saveCharacterLock(const std::string& character, bool locked);
    void unlockCharacter(const std::string& character) { saveCharacterLock(character, false); }
    bool areCharacterAllLock() const;

    // BUILD_EDITOR, FEATURED_MAP, TOP_WEEKLY or CHALLENGE; anything else is locked.
    bool isSocialElementLock(const std::string& name) const;
    bool getBuildEditorLock() const { return _progress->player.buildEditorLock; }
    void setBuildEditor(bool locked) { _progress->player.buildEditorLock = locked; }
    bool getFeaturedMapsLock() const { return _progress->player.featuredMapLock; }
    void setFeaturedMapsLock(bool locked) { _progress->player.featuredMapLock = locked; }
    bool getTopWeeklyLock() const { return _progress->player.topWeeklyMapLock; }
    void setTopWeeklyLock(bool locked) { _progress->player.topWeeklyMapLock = locked; }
    bool getChallengeLock() const { return _progress->player.challengeLock; }
    void setChallengeLock(bool locked) { _progress->player.challengeLock = locked; }

    // True: the level editor offers what that chapter is built of.
    std::vector<bool> getEditorThemeUnlock() const;
    void setEditorThemeUnlock(const std::vector<bool>& flags);
    void saveEditorThemeUnlock(int chapter, bool flag);

    // The charges that are left of each ability.
    int getRemoveAbility() const { return _progress->ability.removeAbility; }
    int getMagnetAbility() const { return _progress->ability.magnetAbility; }
    int getTrajectoryAbility() const { return _progress->ability.trajectoryAbility; }
    int getSupercleanAbility() const { return _progress->ability.supercleanAbility; }
    int getStopAbility() const { return _progress->ability.stopAbility; }
    int getSkipLevelAbility() const { return _progress->ability.skipLevelAbility; }
    void setRemoveAbility(int count) { _progress->ability.removeAbility = count; }
    void setMagnetAbility(int count) { _progress->ability.magnetAbility = count; }
    void setTrajectoryAbility(int count) { _progress->ability.trajectoryAbility = count; }
    void setSupercleanAbility(int count) { _progress->ability.supercleanAbility = count; }
    void setStopAbility(int count) { _progress->ability.stopAbility = count; }
    void setSkipLevelAbility(int count) { _progress->ability.skipLevelAbility = count; }
    void addMagnetAbility(int count) { setMagnetAbility(getMagnetAbility() + count); }
    void addStopAbility(int count) { setStopAbility(getStopAbility() + count); }
    void addSkipLevelAbility(int count) { setSkipLevelAbility(getSkipLevelAbility() + count); }

    bool isMusicMuted() const { return _progress->settings.musicSettings; }
    void setMusicMuted(bool muted) { _progress->settings.musicSettings = muted; }
    bool isSoundMuted() const { return _progress->settings.soundSettings; }
    void setSoundMuted(bool muted) { _progress->settings.soundSettings = muted; }
    const std::string& getLanguageSettings() const { return _progress->settings.languageSettings; }
    void setLanguageSettings(const std::string& name) { _progress->settings.languageSettings = name; }

    int getStoryNodePosition() const { return _progress->player.storyNodePosition; }
    void setStoryNodePosition(int position) { _progress->player.storyNodePosition = position; }
    bool getActBlockerUnlocked() const { return _progress->player.actBlockerUnlocked; }
    void setActBlockerUnlocked(bool flag) { _progress->player.actBlockerUnlocked = flag; }

    // What has opened is owed to the player until he was shown it, by the names that the story gives it.
    // Nothing is owed twice.
    void oweNews(const std::string& name);
    std::vector<std::string> getOwedNews() const;  // the oldest first
    bool isNewsOwed(const std::string& name) const;
    void setNewsTold(const std::string& name);

    // What a player sees or gets for the first time only.
    bool getStoryScreenFlag() const { return _progress->player.storyScreenFlag; }
    void setStoryScreenFlag(bool flag) { _progress->player.storyScreenFlag = flag; }
    bool isFirstHeartsReceived() const { return _progress->player.firstHeartsReceived; }
    void setFirstHeartsReceived(bool flag) { _progress->player.firstHeartsReceived = flag; }
    bool getBuilderTutorialPlayed() const { return _progress->player.builderTutorialPlayed; }
    void setBuilderTutorialPlayed(bool flag) { _progress->player.builderTutorialPlayed = flag; }
    bool getChapterMenuScreenShowedOnce() const { return _progress->player.chapterMenuScreenShowedOnce; }
    void setChapterMenuScreenShowedOnce(bool flag) { _progress->player.chapterMenuScreenShowedOnce = flag; }
    bool getStoryMenuScreenShowedOnce() const { return _progress->player.storyMenuScreenShowedOnce; }
    void setStoryMenuScreenShowedOnce(bool flag) { _progress->player.storyMenuScreenShowedOnce = flag; }
    bool getMetagameMenuScreenShowedOnce() const { return _progress->player.metagameMenuScreenShowedOnce; }
    void setMetagameMenuScreenShowedOnce(bool flag) { _progress->player.metagameMenuScreenShowedOnce = flag; }
    bool getPopupInterstitialShowedOnce() const { return _progress->player.popupInterstitialShowedOnce; }
    void setPopupInterstitialShowedOnce(bool flag) { _progress->player.popupInterstitialShowedOnce = flag; }
    bool getGameMenuScreenShowedOnce() const { return _progress->player.gameMenuScreenShowedOnce; }
    void setGameMenuScreenShowedOnce(bool flag) { _progress->player.gameMenuScreenShowedOnce = flag; }

    // Whose progress it is on the game server.
    const std::string& getUsername() const { return _progress->player.username; }
    void setUsername(const std::string& name) { _progress->player.username = name; }
    bool getHasMap() const { return _progress->player.hasMap; }  // has shared a level
    void setHasMap(bool flag) { _progress->player.hasMap = flag; }

    // Members of the family who were bought for a blocker, by its id.
    const std::map<std::string, std::vector<std::string>>& getBoughtStaff() const {
        return _progress->boughtStaff;
    }
    void addBoughtStaff(const std::string& blockerId, const std::string& member) {
        _progress->boughtStaff[blockerId].push_back(member);
    }

    // The levels that the player has built.
    const MapData& getMapData() const { return _progress->map; }
    const std::vector<int>& getCustomMapPosition() const { return _progress->map.customMapPosition; }
    void setCustomMapPosition(std::vector<int> ids);
    void saveCustomMapPosition() { _progress->map.saveCustomMapPosition(); }
    int getClickedSlotIndex() const { return _progress->map.clickedMapSlotIndex; }
    void setClickedSlotIndex(int slot) { _progress->map.clickedMapSlotIndex = slot; }

private:
    SavedGame() = default;
    LevelScore* levelAt(int index);

    std::shared_ptr<Progress> _progress = std::make_shared<Progress>();
};
