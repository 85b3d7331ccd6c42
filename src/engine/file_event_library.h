/*
 * Gives each shared event one constant, so that the side that sends and the side that listens use
 * the same text.
 */
#pragma once

// The names of the events that travel between rooms. Those that belong to one
// class alone are constants of that class.
namespace FileEventLibrary {

// The constants are inline, so the files that include this header share one definition of each.
inline constexpr const char* XML_LOADED_EVENT = "xml_loaded";
inline constexpr const char* XML_SAVED_EVENT = "xml_saved";
inline constexpr const char* READY_EVENT = "ready";
inline constexpr const char* LOADING_GATE_PASSED_READY_TO_PLAY = "loading_gate_play";
inline constexpr const char* LOAD_FAILED_EVENT = "load_failed";
inline constexpr const char* DATA_INITIALIZED_EVENT = "data_initialized";
inline constexpr const char* SERVER_ERROR = "server_error";
inline constexpr const char* SERVER_UPDATE = "server_update";
inline constexpr const char* FRIENDS_MODIFIED = "friends_modified";
// The text ends in "updated", not "loaded", as does that of FRIEND_LEVELS_LOADED; a search for the
// constant's wording misses it.
inline constexpr const char* FRIEND_LAST_RATED_LEVELS_LOADED = "friend_last_rated_levels_updated";
inline constexpr const char* FRIEND_LEVELS_LOADED = "friend_levels_updated";
inline constexpr const char* USER_LOGIN_COMPLETE = "login_complete";
inline constexpr const char* USER_LOGIN_ERROR = "login_error";
inline constexpr const char* USER_LOGIN_OUTDATED = "login_outdated";
// A whole sentence serves as the name here, so a change of its wording changes the event for
// whoever compares the plain text.
inline constexpr const char* SERVER_DISCONNECTED = "Server is disconnected or unavailable";
inline constexpr const char* MAP_SAVED_EVENT = "map_saved";
inline constexpr const char* MAP_NOT_SAVED_EVENT = "map_not_saved";
inline constexpr const char* SOCIAL_DATA_LOADED = "social_data_loaded";
inline constexpr const char* POPUP_LOADED = "popup_loaded_event";
inline constexpr const char* TOPWEEKLY_LOADED = "topweekly_loaded_event";

}  // namespace FileEventLibrary
