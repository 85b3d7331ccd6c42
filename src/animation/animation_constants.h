#pragma once

// Names and numbers that the animation data and the code share. Every other event
// name is free text.
namespace AnimationConstants {

inline constexpr const char* EVENT_TYPE_DEFAULT = "default";  // once the object is loaded
inline constexpr const char* EVENT_TYPE_IDLE = "idle";        // after a wait with nothing else playing
inline constexpr const char* EVENT_TYPE_TIMED = "timed";      // again and again, after random waits
inline constexpr const char* EVENT_TYPE_HIT = "hit";
inline constexpr const char* EVENT_TYPE_POKE = "poke";

// "STOP bounce" ends what "bounce" has started.
inline constexpr const char* EVENT_CONTROL_TYPE_STOP = "STOP ";
inline constexpr const char* EVENT_TYPE_CLEAR_ALL_ANIMATIONS = "STOP  ALL_ANIMS";  // two blanks
inline constexpr const char* EVENT_CONTROL_TYPE_PAUSE = "PAUSE";
inline constexpr const char* EVENT_CONTROL_TYPE_UNPAUSE = "UNPAUSE";

// What an effect's render entity is called, and its type.
inline constexpr const char* FX_ENTITY_NAME = "$fx$";
inline constexpr const char* FX_ENTITY_TYPE = "$fx_type$";

}  // namespace AnimationConstants
