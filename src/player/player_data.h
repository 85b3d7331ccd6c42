#pragma once

#include "player/tracked.h"

#include <array>
#include <cmath>
#include <map>
#include <string>

// What belongs to no single level or act. Its values begin as those of a new player;
// saved_values.cpp says where each stands in the progress file and on the game server.
struct PlayerData {
    static constexpr const char* UNDEFINED_USER = "undefined";  // progress that was never signed in

    Tracked<std::string> username{UNDEFINED_USER};
    Tracked<bool> hasUnsentChanges;  // the game ended before the game server had heard of everything
    Tracked<int> numberPeppers;      // of all wins, also of levels won again
    Tracked<int> numberHearts;
    Tracked<int> numberTimePlayed;  // starts of the game
    Tracked<int> numberPepperLevel;
    Tracked<int> numberHeartLevel;
    Tracked<int> numberEnergy{1};
    Tracked<int> numberDedazir{5};
    Tracked<std::string> lastPurchase;  // the latest one from the game server: its time there

    // Milliseconds since 1970, like all moments here.
    Tracked<double> lastTimePlayed;
    Tracked<double> dailyRewardDateTime;
    Tracked<double> dailyGiftedEnergyTime;
    Tracked<int> dailyGiftedEnergyCount;
    Tracked<int> dailyRewardLevel;
    Tracked<int> numberDailyHearts;       // for visits to friends
    Tracked<int> numberDailyKavixHearts;  // for what the social network rewards
    Tracked<int> dailyHeartsDay;          // on which these two were earned, in days since 1970
    Tracked<int> numberEditorScreenViews;

    Tracked<int> storyNodePosition;  // on the board of the act in progress
    Tracked<bool> actBlockerUnlocked{true};
    Tracked<bool> storyScreenFlag;
    Tracked<bool> firstHeartsReceived;
    Tracked<bool> builderTutorialPlayed;
    Tracked<std::string> news, toldNews;  // NameLists: what has opened, and what of it he was told

    Tracked<bool> buildEditorLock{true};
    Tracked<bool> featuredMapLock{true};
    Tracked<bool> topWeeklyMapLock{true};
    Tracked<bool> challengeLock{true};
    Tracked<bool> dadLock{true}, momLock{true}, sisLock{true}, brosLock{true}, gpopLock{true};

    // These live on the game server only.
    Tracked<std::map<std::string, double>> lastFriendVisit;  // by the friend's id
    Tracked<bool> hasMap;                                    // has shared a level
    Tracked<bool> chapterMenuScreenShowedOnce;
    Tracked<bool> storyMenuScreenShowedOnce;
    Tracked<bool> metagameMenuScreenShowedOnce;
    Tracked<bool> popupInterstitialShowedOnce;
    Tracked<bool> gameMenuScreenShowedOnce;

    // An older game took the day of the last play.
    double dayOfHearts() const {
        constexpr double A_DAY = 86'400'000;
        return dailyHeartsDay > 0 ? dailyHeartsDay.value() : std::floor(lastTimePlayed / A_DAY);
    }
};

// The charges that are left of each ability.
struct AbilityData {
    Tracked<int> removeAbility;
    Tracked<int> magnetAbility;
    Tracked<int> trajectoryAbility;
    Tracked<int> supercleanAbility;
    Tracked<int> stopAbility;
    Tracked<int> skipLevelAbility;
};

struct SettingsData {
    Tracked<bool> musicSettings;  // true: silent
    Tracked<bool> soundSettings;  // true: silent
    Tracked<std::string> languageSettings{"english"};
};

// Which chapters' things the level editor offers.
struct UnlockData {
    std::array<Tracked<bool>, 4> unlockedEditorTheme;
};
