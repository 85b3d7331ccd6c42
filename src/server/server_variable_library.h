#pragma once

#include <string>

// The names of the player's variables on the game server that stand in no table: one for
// each act, theme or friend, and those that need a hand. player/saved_values.cpp has the others.
namespace ServerVariableLibrary {

constexpr const char* ACT_VARIABLE = "act";          // act07: the second act of chapter 3 is completed
constexpr const char* EDITOR_VARIABLE = "edit";      // edit02: the theme of chapter 3 is unlocked
constexpr const char* BONUS_LEVELS = "bonusLevels";  // bonusLevels2_3: those of chapter 2, act 3
constexpr const char* ACT_SCORE = "actScore";        // actScore2_3
constexpr const char* LAST_FRIEND_VISIT = "lastFriendVisit";
constexpr const char* HAS_MAP = "hasMap";
constexpr const char* NUMBER_TIME_PLAYED = "numTimePlayed";
constexpr const char* NUMBER_DEDAZIR = "numDedazir";
constexpr const char* LAST_PURCHASE = "lastPurchase";
constexpr const char* LAST_TIME_PLAYED = "lastTimePlayed";
constexpr const char* DAILY_REWARD_DATE_TIME = "dailyRewardDateTime";

// The server writes its own time there, in hexadecimal letters.
inline bool isStampedByServer(const std::string& name) {
    return name == LAST_TIME_PLAYED || name == DAILY_REWARD_DATE_TIME;
}

inline std::string indexed(const char* family, size_t index) {
    return family + std::string(index < 10 ? "0" : "") + std::to_string(index);
}
inline std::string ofAct(const char* family, size_t actIndex) {
    return family + std::to_string(actIndex / 3 + 1) + "_" + std::to_string(actIndex % 3 + 1);
}

}  // namespace ServerVariableLibrary
