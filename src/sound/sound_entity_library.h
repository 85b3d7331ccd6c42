#pragma once

// The sounds that the code asks for by name. Buttons and animations name further
// ones; data/sounds.xml holds them all.
namespace SoundEntityLibrary {

// What data says where nothing is to be heard.
inline constexpr const char* SILENT = "silent";

inline constexpr const char* BACKGROUND_MUSIC1 = "BackGround_Music1";
inline constexpr const char* TEX_MEX_BG = "Tex-Mex_Music";
inline constexpr const char* FISH_BG = "Fish_Music";
inline constexpr const char* CANDY_BG = "Candy_Music";
inline constexpr const char* BBQ_BG = "Bbq_Music";

inline constexpr const char* TICK = "tick";
inline constexpr const char* GOMBLE_CONTACT1 = "Gomble_Contact1";
inline constexpr const char* GOMBLE_CONTACT2 = "Gomble_Contact2";
// Of the first pepper of a flight, the second and so on, each higher.
inline constexpr const char* PEPPER_CATCH[] = {"pepper_catch", "pepper_catch_2", "pepper_catch_3",
                                               "pepper_catch_4", "pepper_catch_5"};
// Of a launch that is drawn further and further.
inline constexpr const char* STRETCH[] = {"stretch",   "stretch_2", "stretch_3",
                                          "stretch_4", "stretch_5", "stretch_6"};
inline constexpr const char* BAND_RINGS = "band_rings";
inline constexpr const char* WARM_AIR = "warm_air";
inline constexpr const char* PLATFORM_START = "platform_start";
inline constexpr const char* PLATFORM_LAUNCH = "platform_launch";
inline constexpr const char* PLATFORM_END = "platform_end";
inline constexpr const char* ABILITY_ACTIVATED = "ABILITY_ACTIVATED";
inline constexpr const char* ABILITY_REMOVEOBSTACLE = "power_break";
inline constexpr const char* ABILITY_STOP = "ability_stop";
inline constexpr const char* ABILITY_SLOW_DOWN = "ability_slow_down";
inline constexpr const char* CHARACTER_DEATH_CHAPTER_1 = "death_chapter1";
inline constexpr const char* CHARACTER_DEATH_CHAPTER_2 = "death_chapter2";
inline constexpr const char* CHARACTER_DEATH_CHAPTER_3 = "death_chapter3";
inline constexpr const char* CHARACTER_DEATH_CHAPTER_4 = "death_chapter4";

inline constexpr const char* UI_CLICK = "ui_button";
inline constexpr const char* UI_CLICK_LOCKED = "ui_button_locked";
inline constexpr const char* GREETING = "greeting";
inline constexpr const char* POPUP_OPEN = "popup_open";
inline constexpr const char* POPUP_CLOSE = "popup_close";
// While a score runs up, higher with each bonus.
inline constexpr const char* SCORE_TICKS[] = {"score_tick_1", "score_tick_2", "score_tick_3", "score_tick_4"};
inline constexpr const char* SCORE_TOTAL = "score_total";
inline constexpr const char* BONUS_ACTIVE = "BONUS_ACTIVE";
inline constexpr const char* DINEROS_ADD = "DINEROS_ADD";
inline constexpr const char* DINEROS_SPEND = "DINEROS_SPEND";
inline constexpr const char* HEARTS_ADD = "HEARTS_ADD";
inline constexpr const char* HEARTS_SPEND = "HEARTS_SPEND";
inline constexpr const char* HEARTS_RATING = "HEARTS_RATING";
inline constexpr const char* UNLOCK = "popup_unlock";
inline constexpr const char* GRUMPY_BLOCKER = "grumpy_blocker";

}  // namespace SoundEntityLibrary
