#pragma once

// The types by which the game finds what it sells. Those of abilities are in
// economy/abilities.h.
namespace MonetizationLibrary {

// A type of packs is one of these words, then "_pack_" and the number of the pack.
constexpr const char* MON_TYPE_ENERGY = "energy";
constexpr const char* MON_TYPE_DEDAZIR = "dedazir";
constexpr const char* GENERIC_PACK = "_pack_";
constexpr const char* POWERUP_BUNDLE1 = "ability_bundle_pack_1";  // some of each ability

constexpr const char* HEART_BLOCKER_UNLOCK = "heart_blocker_unlock";
constexpr const char* STAFF_BLOCKER_UNLOCK = "staff_blocker_unlock";  // then how many places, 1 to 5
constexpr const char* END_GATE = "end_gate";                          // of an act, without its peppers
constexpr const char* BONUS_PLAY = "bonus_play";

// The price of the heart blocker of an act: "heart_skip_chap1_act3".
constexpr const char* MON_TYPE_UNLOCK_BLOCKER = "heart_skip";
constexpr const char* HEART_SKIP_CHAP = "_chap";
constexpr const char* HEART_SKIP_ACT = "_act";

// A member of the family: "mom_unlock". The themes of the editor, by chapter.
constexpr const char* CHARACTER_UNLOCK = "_unlock";
constexpr const char* EDITOR_BUNDLES[] = {"texmex_unlock", "fish_unlock", "candy_unlock", "bbq_unlock"};

}  // namespace MonetizationLibrary
