#pragma once

#include "server/hex_long.h"
#include "server/server_value.h"

#include <memory>
#include <string>
#include <vector>

// What the game server answers, one record for each kind of message. Members have
// the names that they travel under.
struct ServerResponse {
    virtual ~ServerResponse() = default;
};

// In the place of a command that failed.
struct CommandError final : ServerResponse {
    int errorCode = 0;
    int errorCategory = 0;
    std::string errorStr;
    bool isHardErr = false;  // fails the whole packet
};

struct SignInResponse final : ServerResponse {
    std::optional<HexLong> sessionId;  // without one the player isn't signed in
    std::string levelPath;
    std::optional<HexLong> ServerTime;  // milliseconds since 1970
};

struct GetVarResponse final : ServerResponse {
    unsigned Category = 0;
    std::string VarName;
    ServerValue Value;
    int var_type = 0;
};

struct GetVarsResponse final : ServerResponse {
    std::vector<GetVarResponse> vars;
};

struct GetVectorResponse final : ServerResponse {
    std::vector<ServerValue> values;
    int val_type = 0;
};

struct FriendInfo final : ServerResponse {
    std::string friendId;
    std::vector<GetVarResponse> vars;
};

struct GetFriendsResponse final : ServerResponse {
    std::vector<std::string> friends;
};

struct GetFriendsExtResponse final : ServerResponse {
    std::vector<FriendInfo> friends;
};

struct PurchaseResponse final : ServerResponse {
    std::vector<GetVarResponse> modifiedVars;  // none: nothing was bought
};

struct SpendResponse final : ServerResponse {
    bool success = false;
};

// A level of the story: the best result.
struct StoryLevelResult final : ServerResponse {
    int levelId = 0;
    int numPeppers = 0;
    int timePlayed = 0;
    int score = 0;
};

struct GetLevelsResponse final : ServerResponse {
    std::vector<StoryLevelResult> levels;
};

// A level that a player built.
struct CustomLevel final : ServerResponse {
    int levelId = 0;
    int numRatings = 0;
    int sumRatings = 0;
    int numDownloads = 0;
    std::string levelName;
    int clientDefinedValue = 0;  // a category: what it was stored for
    int isRatable = 0;           // 1 when the player may still rate it
};

struct GetCustomLevelsResponse final : ServerResponse {
    std::vector<CustomLevel> levels;
};

struct GetCustomLevelDataResponse final : ServerResponse {
    std::string data;  // the document
};

struct GetFriendsLevelResponse final : ServerResponse {
    std::string data;
};

struct GetFriendsLevelsResponse final : ServerResponse {
    std::vector<CustomLevel> Levels;
    std::vector<ServerValue> vectorValues;
    int vectorValueType = 0;
};

struct GetLastPlayedCustomLevelsResponse final : ServerResponse {
    std::vector<std::string> levelOwnerIds;  // of the level at the same place
    std::vector<CustomLevel> levels;
};

struct GetIsRatedLevelsCmdResponse final : ServerResponse {
    std::vector<int> wasRatedList;  // 0 for a level that the player hasn't rated
};
