#pragma once

// What a "platform_include" element of a data file may name.
namespace PlatformLibrary {

inline constexpr const char* PLATFORM_WEB = "platform_web";
inline constexpr const char* PLATFORM_IPAD = "platform_iPad";
inline constexpr const char* PLATFORM_IPHONE = "platform_iPhone";
inline constexpr const char* PLATFORM_ANDROID = "platform_Android";
inline constexpr const char* PLATFORM_MOBILE = "platform_mobile";
inline constexpr const char* PLATFORM_LOWRES = "platform_lowres";
inline constexpr const char* PLATFORM_MIDRES = "platform_midres";
inline constexpr const char* PLATFORM_HIGHRES = "platform_highres";

}  // namespace PlatformLibrary
