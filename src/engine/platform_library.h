#pragma once

// What a "platform_include" element of a data file may name to be meant for this device. Whatever else it
// names is for another one.
namespace PlatformLibrary {

inline constexpr const char* PLATFORM_ANDROID = "platform_Android";
inline constexpr const char* PLATFORM_MOBILE = "platform_mobile";
inline constexpr const char* PLATFORM_LOWRES = "platform_lowres";
inline constexpr const char* PLATFORM_MIDRES = "platform_midres";
inline constexpr const char* PLATFORM_HIGHRES = "platform_highres";

}  // namespace PlatformLibrary
