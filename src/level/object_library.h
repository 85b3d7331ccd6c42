/*
 * Gives names to the strings by which code and chapter files refer to the same object.
 * MapOperations asks the chapters for definitions with them, and Ornament compares an entity's
 * category with one. A value must match the data letter for letter, while the constant can be
 * renamed freely.
 */
#pragma once

// Which object it is: the keys of the definitions in the chapter files. Only those
// that a rule singles out have a name here; levels use many more.
namespace ObjectLibrary {

// These are plain character pointers: compared with a std::string they match by content, but two
// pointers compared with == match by address.
inline constexpr const char* BACKGROUND = "background";
inline constexpr const char* WALL_HORIZONTAL = "wall_horizontal";
inline constexpr const char* WALL_VERTICAL = "wall_vertical";
inline constexpr const char* MOVING_POINT = "moving_point";
inline constexpr const char* AIR_TUNNEL = "air_tunnel";
inline constexpr const char* PLANK = "plank";
inline constexpr const char* CHARACTER = "character";
inline constexpr const char* PROJECTED_BALL = "projectedball";
inline constexpr const char* STRETCHER = "stretcher";
inline constexpr const char* STRETCH_HOUSE = "stretch_house";
inline constexpr const char* STRETCH_GAP = "stretch_gap";
inline constexpr const char* SMOKER = "smoker";
// The spelling follows no single pattern: here "zone" is part of the key, while the teleport zones
// below have it only in the constant's name.
inline constexpr const char* MAGNETZONE = "magnetzone";
inline constexpr const char* TRAJECTORYZONE = "trajectoryzone";
inline constexpr const char* TELEPORT_DEATH_ZONE = "teleport_death";
inline constexpr const char* TELEPORT_ENTRANCE_ZONE = "teleport_entrance";
inline constexpr const char* TELEPORT_INVERSED_ENTRANCE_ZONE = "teleport_inversed_entrance";
inline constexpr const char* TELEPORT_INVERSED_EXIT_ZONE = "teleport_inversed_exit";
// The entrance and exit keys begin with "platform_", which the constants leave out.
inline constexpr const char* ENTRANCE = "platform_entrance";
inline constexpr const char* ENTRANCE_BOTTOM = "platform_bottom";
inline constexpr const char* ENTRANCE_SPRING = "platform_spring";
inline constexpr const char* EXIT = "platform_exit";
inline constexpr const char* PEG = "peg";
inline constexpr const char* RED_PEPPER = "red_pepper";
inline constexpr const char* CANNON_TRIGGER = "cannon_trigger";
inline constexpr const char* CANNON_ROTATOR = "cannon_rotator";
inline constexpr const char* CANNON_ROTATOR_TRIGGER = "cannon_rotator_trigger";

}  // namespace ObjectLibrary
