/*
 * Gives the counters fixed string keys, so that the code that counts and the server agree on one
 * spelling. Nothing runs here. Some strings are complete keys, others are parts that the caller
 * has to join before the key can be sent. Which kind a constant is, and whether it belongs to one
 * level or to the whole game, is told by the group it stands in and not by its type, since they
 * are all plain const char*.
 */
#pragma once

// What the game counts, by the names that the game server knows.
namespace TelemetryMetric {

// Of one level: TelemetryManager::addLevelData.
inline constexpr const char* LEVEL_TIME = "time";
// The string is what counts outside the program. The constant can be renamed freely, but another
// text than "numberPlays" would be a key that the server doesn't know.
inline constexpr const char* LEVEL_NUMBER_PLAYS = "numberPlays";
inline constexpr const char* LEVEL_NUMBER_COMPLETE = "numberComplete";
inline constexpr const char* LEVEL_NUMBER_LAUNCHES = "numberLaunches";
inline constexpr const char* LEVEL_NUMBER_DEATHS = "numberDeaths";
inline constexpr const char* LEVEL_FIRST_TIME_SHOWN = "firstTimeShown";
inline constexpr const char* LEVEL_FIRST_TIME_COMPLETION = "firstTimeCompletion";
// These also belong to one level, though they don't begin with LEVEL_. The same six powers come
// again below in another pattern: "magnetAbilityUsed" here, "screenBuyMagnet" there. A new power
// that is to be counted in both ways needs two constants.
inline constexpr const char* ABILITY_MAGNET = "magnetAbilityUsed";
inline constexpr const char* ABILITY_TRAJECTORY = "trajectoryAbilityUsed";
inline constexpr const char* ABILITY_SUPERCLEAN = "supercleanAbilityUsed";
inline constexpr const char* ABILITY_REMOVE = "removeAbilityUsed";
inline constexpr const char* ABILITY_STOP = "stopAbilityUsed";
inline constexpr const char* ABILITY_SKIP = "skipAbilityUsed";

// Of the whole game: TelemetryManager::addData.
inline constexpr const char* ENERGY_SPENT = "energySpent";
inline constexpr const char* ENERGY_TRADE_HEART = "energyTradeHeart";

// Screens, each time and the first time that a new player sees them.
inline constexpr const char* SCREEN_START = "screenStart";
inline constexpr const char* SCREEN_STORY = "screenStory";
inline constexpr const char* SCREEN_MAIN_MENU = "screenMainMenu";
inline constexpr const char* SCREEN_LEVEL_SELECT = "screenLevelSelect";
inline constexpr const char* SCREEN_PLAY_LEVEL = "screenPlayLevel";
inline constexpr const char* SCREEN_EDITOR = "screenEditor";
inline constexpr const char* SCREEN_MY_LEVELS = "screenMyLevels";
inline constexpr const char* SCREEN_VISITING_FRIENDS = "screenVisitingFriends";
inline constexpr const char* SCREEN_FEATURED = "screenFeatured";
inline constexpr const char* SCREEN_TOPWEEKLY = "screenTopWeekly";
// From here to SHOWED_ONCE_GAME_SCREEN the keys are for the first time only. They follow no rule
// that would let code build them from the keys above: "screenStory" goes with "storyScreenShowed".
inline constexpr const char* SHOWED_ONCE_CHAPTER_SCREEN = "chapterScreenShowed";
inline constexpr const char* SHOWED_ONCE_METAGAME_SCREEN = "metagameScreenShowed";
inline constexpr const char* SHOWED_ONCE_STORY_SCREEN = "storyScreenShowed";
inline constexpr const char* SHOWED_ONCE_POPUP_INTERSTIAL = "popupInterstialShowed";
inline constexpr const char* SHOWED_ONCE_GAME_SCREEN = "gameScreenShowed";
inline constexpr const char* SCREEN_BUY_MAGNET = "screenBuyMagnet";
inline constexpr const char* SCREEN_BUY_TRAJECTORY = "screenBuyTrajectory";
inline constexpr const char* SCREEN_BUY_SUPERCLEAN = "screenBuySuperclean";
inline constexpr const char* SCREEN_BUY_REMOVE = "screenBuyRemove";
inline constexpr const char* SCREEN_BUY_STOP = "screenBuyStop";
inline constexpr const char* SCREEN_BUY_SKIP = "screenBuySkip";
inline constexpr const char* SCREEN_BUY_ENERGY = "screenBuyEnergy";
inline constexpr const char* SCREEN_BUY_DEDAZIR = "screenBuyDedazir";

// Complete keys, to which nothing is added.
inline constexpr const char* FTUE_EXIT = "ftueExit";
inline constexpr const char* UGC_NEW_LEVEL = "ugcNewLevel";
inline constexpr const char* UGC_TUTORIAL_LEVEL = "ugcTutorialLevel";
inline constexpr const char* UGC_PLAY_LEVEL = "ugcPlayLevel";

// Followed by _CHAPTER_ACT, the chapter as formatChapter writes it.
inline constexpr const char* BLOCKER_HEART = "blockerHeart";
inline constexpr const char* BLOCKER_STAFF = "blockerStaff";

// Followed by what kind of level the challenge is on.
inline constexpr const char* CHALLENGE_SUFFIX_ORVO = "_Orvo";
// The suffix brings its own underscore: CHALLENGE_INITIATED with this one gives
// "challengeInitiated_UGC". Two const char* can't be joined with +, so one of them has to become a
// std::string first.
inline constexpr const char* CHALLENGE_SUFFIX_UGC = "_UGC";
inline constexpr const char* CHALLENGE_INITIATED = "challengeInitiated";
inline constexpr const char* CHALLENGE_ACCEPTED = "challengeAccepted";
inline constexpr const char* CHALLENGE_DISMISSED = "challengeDismissed";
inline constexpr const char* CHALLENGE_COMPLETED = "challengeCompleted";

// Followed by what was bought.
inline constexpr const char* PURCHASE_PREFIX = "purchase";

// Complete keys again, unlike PURCHASE_PREFIX, which ends without a separator and is joined
// directly to what follows.
inline constexpr const char* ERROR_DISCONNECTED = "errorDisconnected";
inline constexpr const char* ERROR_SERVER_ERROR = "errorServerError";

}  // namespace TelemetryMetric
