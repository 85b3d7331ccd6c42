#pragma once

// What kind of thing an object is: the "type" of its definition, kept as the tag of
// its body. It decides the class that is made and the rules that apply.
namespace EntityLibrary {

inline constexpr const char* MAGNET_ZONE = "MagnetZone";
inline constexpr const char* DOOR = "Door";
inline constexpr const char* WALL = "Wall";
inline constexpr const char* MOVING_POINT = "Moving Point";
inline constexpr const char* ROTATING_POINT = "Rotating Point";
inline constexpr const char* CHARACTER = "Character";
inline constexpr const char* ORNAMENT = "Ornament";
inline constexpr const char* OBSTACLE = "Obstacle";
inline constexpr const char* PEG = "Peg";
inline constexpr const char* PLANK = "Plank";
inline constexpr const char* MUBOS = "Mubos";
inline constexpr const char* POWER_UP = "PowerUp";
inline constexpr const char* AIR_TUNNEL = "Air Tunnel";
inline constexpr const char* TELEPORT_ZONE = "Teleport";
inline constexpr const char* FAN = "Fan";
inline constexpr const char* STRETCHER = "Stretcher";
inline constexpr const char* STRETCHER_SCALE = "StretcherScale";
inline constexpr const char* STRETCH_HOUSE = "StretchHouse";
inline constexpr const char* STRETCH_GAP = "StretchGap";
inline constexpr const char* SMOKER = "Smoker";
inline constexpr const char* CANNON = "Cannon";
inline constexpr const char* CANNON_ROTATOR = "CannonRotator";
inline constexpr const char* CANNON_ROTATOR_TRIGGER = "CannonRotatorTrigger";
inline constexpr const char* PROJECTED_BALL = "ProjectedBall";

// Objects that are only drawn.
inline constexpr const char* BACKGROUND = "Background";
inline constexpr const char* MENU = "Menu";
inline constexpr const char* BAR = "Bar";
inline constexpr const char* EYE_TRACKER = "Eye_Tracker";

// Fixtures of one group never touch each other.
inline constexpr short BALLS = -1;        // the character and its ghost
inline constexpr short TOUCH_AREAS = -2;  // and bands

// Tags of fixtures: how the pointer picks them, and which of their contacts count.
inline constexpr const char* TOUCH_AREA = "TouchArea";                 // for the pointer alone
inline constexpr const char* NO_INPUT = "NoInput";                     // never picked
inline constexpr const char* LOW_PRIORITY = "LowPriority";             // picked when nothing else is there
inline constexpr const char* LOW_PRIORITY_TOUCH = "LowPriorityTouch";  // both

}  // namespace EntityLibrary
