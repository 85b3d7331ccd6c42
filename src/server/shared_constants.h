#pragma once

#include <string>

// What the game and the game server agree on.
namespace SharedConstants {

// An answer's completion code; any other one says that the packet failed.
constexpr int REQUEST_RESEND = 317;
constexpr int REQUEST_SUCCESS = 849;

constexpr const char* HTTP_REQUEST_OBJECT = "simRequest";
constexpr unsigned PROTOCOL_VERSION = 3;
constexpr int COMMAND_GROUPING_TRANSACTION = 0;
constexpr int COMMAND_GROUPING_PACKETIZED = 1;
constexpr int SEQUENCE_START_VALUE = 0;
constexpr int UNORDERED_PACKET = -1;

// Kinds of values in variables and lists.
constexpr int var_type_int = 0;
constexpr int var_type_string = 1;
constexpr int var_type_map = 2;
constexpr int var_type_timestamp = 3;  // lower-case hexadecimal milliseconds since 1970
constexpr int var_type_boolean = 5;
constexpr int var_True = 1;
constexpr int var_False = 0;

constexpr unsigned UNLOCKS_CATEGORY = 1;
constexpr unsigned PLAYER_DATA_CATEGORY = 2;  // also marks a level built in the editor
constexpr unsigned METAGAME_BOARD_CATEGORY = 3;
constexpr unsigned FRIENDS_DATA_CATEGORY = 4;
constexpr unsigned SCORE_CATEGORY = 5;
constexpr unsigned ABILITIES_CATEGORY = 6;
constexpr unsigned GIFTING_CATEGORY = 7;
constexpr unsigned TICKER_CATEGORY = 8;
constexpr unsigned SETTINGS_CATEGORY = 9;
constexpr unsigned CHALLENGE_CATEGORY = 11;  // also marks a level stored for a challenge
constexpr unsigned STAFFING_CATEGORY = 12;

constexpr const char* platform_Android = "Android";
constexpr const char* PREMIUM_CURRENCY = "Dedazir";  // the balance that the server holds

// The static content beside the server: folders and files.
constexpr const char* gomblemubo_featured_dir = "featured";
constexpr int NUMBER_OF_FEATURED_MAPS = 6;  // "featured1" to "featured6"
constexpr const char* gomblemubo_toprated_dir = "toprated";
constexpr const char* gomblemubo_toprated_table_of_contents = "toprated_tableofcontents.csv";
constexpr const char* gomblemubo_fbicons_dir = "fbicons";

}  // namespace SharedConstants
