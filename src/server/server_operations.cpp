#include "server/server_operations.h"

#include "server/command.h"
#include "server/shared_constants.h"

#include <stdexcept>

using nlohmann::json;
using namespace SharedConstants;

namespace {

constexpr int SERVER_TIME = -1;  // the server puts its own clock there

constexpr CommandType get(const char* name) {
    return {name, true, true};
}
constexpr CommandType put(const char* name) {
    return {name, true, false};
}

Command command(CommandType type, std::initializer_list<std::pair<const char*, json>> members) {
    json message = {{"type", type.name}};
    for (const auto& [name, value] : members) message[name] = value;
    return {type, std::move(message)};
}

json toJson(const ServerValue& value) {
    if (value.isMap()) return value.map();
    if (value.isText()) return value.text();
    return value.number();
}

void checkName(const std::string& name, const char* operation) {
    if (!name.empty()) return;
    throw std::invalid_argument(std::string("Empty variable name string is passed to '") + operation + "'");
}

void checkNameAndValue(const std::string& name, const ServerValue& value) {
    checkName(name, "setVariable");
    if (value.isNothing()) throw std::invalid_argument("Null value is provided in setVariable");
}

}  // namespace

void ServerOperations::signIn(const std::string& userName, const std::string& emailAddress,
                              const std::string& platform, const std::string& signedRequest,
                              const std::string& applicationId, CommandStatus status) {
    if (userName.empty()) throw std::invalid_argument("Empty user name string is passed to 'signIn'");
    add(command(SIGN_IN, {{"UserName", userName},
                          {"EmailAddress", emailAddress},
                          {"Platform", platform},
                          {"SignedRequest", signedRequest},
                          {"FBApplicationId", applicationId}}),
        std::move(status));
}

void ServerOperations::signOut(CommandStatus status) {
    add(command(put("SignOutCmd"), {}), std::move(status));
}

void ServerOperations::getVariables(const std::vector<unsigned>& categories, CommandStatus status) {
    add(command(get("GetVarsCmd"), {{"categories", categories}}), std::move(status));
}

void ServerOperations::getVariable(unsigned category, const std::string& name, CommandStatus status) {
    checkName(name, "getVariable");
    add(command(get("GetVarCmd"), {{"Category", category}, {"VarName", name}}), std::move(status));
}

void ServerOperations::setVariable(unsigned category, const std::string& name, const ServerValue& value,
                                   CommandStatus status) {
    checkNameAndValue(name, value);
    add(command(put("SetVarCmd"), {{"Category", category}, {"VarName", name}, {"Value", toJson(value)}}),
        std::move(status));
}

void ServerOperations::setFriendsVariable(const std::string& friendName, unsigned category,
                                          const std::string& name, const ServerValue& value,
                                          CommandStatus status) {
    checkNameAndValue(name, value);
    add(command(put("SetFriendsVarCmd"), {{"FriendName", friendName},
                                          {"Category", category},
                                          {"VarName", name},
                                          {"Value", toJson(value)}}),
        std::move(status));
}

void ServerOperations::setTimestampVariable(unsigned category, const std::string& name,
                                            CommandStatus status) {
    checkName(name, "setTimestampVariable");
    add(command(put("SetTimestampVarCmd"), {{"Category", category}, {"VarName", name}}), std::move(status));
}

void ServerOperations::deleteVariable(unsigned category, const std::string& name, CommandStatus status) {
    checkName(name, "deleteVariable");
    add(command(put("DeleteVarCmd"), {{"Category", category}, {"VarName", name}}), std::move(status));
}

void ServerOperations::deleteVariables(const std::vector<unsigned>& categories, CommandStatus status) {
    add(command(put("DeleteVarsCmd"), {{"Categories", categories}}), std::move(status));
}

void ServerOperations::getConcurrentVariable(const std::string& name, CommandStatus status) {
    add(command(get("GetConcurrentVarCmd"), {{"VarName", name}}), std::move(status));
}

void ServerOperations::incrementConcurrentVariable(const std::string& name, int increment,
                                                   CommandStatus status) {
    add(command(put("IncConcurrentVarCmd"), {{"VarName", name}, {"Increment", increment}}),
        std::move(status));
}

void ServerOperations::incrementFriendConcurrentVariable(const std::string& friendName,
                                                         const std::string& name, int increment,
                                                         CommandStatus status) {
    add(command(put("IncFriendConcurrentVarCmd"),
                {{"FriendName", friendName}, {"VarName", name}, {"Increment", increment}}),
        std::move(status));
}

void ServerOperations::getVector(const std::string& name, CommandStatus status) {
    add(command(get("GetVectorCmd"), {{"vectorName", name}}), std::move(status));
}

void ServerOperations::setIntVector(const std::string& name, const std::vector<int>& values,
                                    CommandStatus status) {
    add(command(put("SetVectorCmd"), {{"vectorName", name}, {"valueType", var_type_int}, {"values", values}}),
        std::move(status));
}

void ServerOperations::setBoolVector(const std::string& name, const std::vector<bool>& values,
                                     CommandStatus status) {
    add(command(put("SetVectorCmd"), {{"vectorName", name},
                                      {"valueType", var_type_boolean},
                                      {"values", std::vector<int>(values.begin(), values.end())}}),
        std::move(status));
}

void ServerOperations::setStringVector(const std::string& name, const std::vector<std::string>& values,
                                       CommandStatus status) {
    add(command(put("SetVectorCmd"),
                {{"vectorName", name}, {"valueType", var_type_string}, {"values", values}}),
        std::move(status));
}

void ServerOperations::addIntVectorValue(const std::string& name, int value, CommandStatus status) {
    add(command(put("AddVectorValueCmd"),
                {{"vectorName", name}, {"valueType", var_type_int}, {"value", value}}),
        std::move(status));
}

void ServerOperations::addStringVectorValue(const std::string& name, const std::string& value,
                                            CommandStatus status) {
    add(command(put("AddVectorValueCmd"),
                {{"vectorName", name}, {"valueType", var_type_string}, {"value", value}}),
        std::move(status));
}

void ServerOperations::addTimestampVectorValue(const std::string& name, CommandStatus status) {
    add(command(put("AddVectorValueCmd"),
                {{"vectorName", name}, {"valueType", var_type_timestamp}, {"value", SERVER_TIME}}),
        std::move(status));
}

void ServerOperations::addIntVectorValueToFriend(const std::string& friendName, const std::string& name,
                                                 int value, CommandStatus status) {
    add(command(put("AddFriendVectorValueCmd"), {{"friendName", friendName},
                                                 {"vectorName", name},
                                                 {"valueType", var_type_int},
                                                 {"value", value}}),
        std::move(status));
}

void ServerOperations::addStringVectorValueToFriend(const std::string& friendName, const std::string& name,
                                                    const std::string& value, CommandStatus status) {
    add(command(put("AddFriendVectorValueCmd"), {{"friendName", friendName},
                                                 {"vectorName", name},
                                                 {"valueType", var_type_string},
                                                 {"value", value}}),
        std::move(status));
}

void ServerOperations::addTimestampVectorValueToFriend(const std::string& friendName, const std::string& name,
                                                       CommandStatus status) {
    add(command(put("AddFriendVectorValueCmd"), {{"friendName", friendName},
                                                 {"vectorName", name},
                                                 {"valueType", var_type_timestamp},
                                                 {"value", SERVER_TIME}}),
        std::move(status));
}

void ServerOperations::deleteVector(const std::string& name, CommandStatus status) {
    add(command(put("DeleteVectorCmd"), {{"vectorName", name}}), std::move(status));
}

void ServerOperations::getLevels(CommandStatus status) {
    add(command(get("GetLevelsCmd"), {}), std::move(status));
}

void ServerOperations::setLevelData(int levelId, int numberOfPeppers, int timePlayed, int score,
                                    CommandStatus status) {
    add(command(put("SetLevelParamsCmd"), {{"levelId", levelId},
                                           {"numPeppers", numberOfPeppers},
                                           {"timePlayed", timePlayed},
                                           {"score", score}}),
        std::move(status));
}

void ServerOperations::getCustomLevels(CommandStatus status) {
    add(command(get("GetCustomLevelsCmd"), {}), std::move(status));
}

void ServerOperations::getCustomLevelData(int levelId, CommandStatus status) {
    add(command(get("GetCustomLevelDataCmd"), {{"levelId", levelId}}), std::move(status));
}

void ServerOperations::setCustomLevelData(int levelId, const std::string& levelName, int clientDefinedValue,
                                          const std::string& levelData, CommandStatus status) {
    add(command(put("SetCustomLevelDataCmd"), {{"levelId", levelId},
                                               {"levelName", levelName},
                                               {"clientDefinedValue", clientDefinedValue},
                                               {"data", levelData}}),
        std::move(status));
}

void ServerOperations::deleteCustomSavedLevel(int levelId, CommandStatus status) {
    add(command(put("DeleteCustomSavedLevelCmd"), {{"levelId", levelId}}), std::move(status));
}

void ServerOperations::getFriendsLevels(const std::string& friendId, const std::string& vectorName,
                                        CommandStatus status) {
    add(command(get("GetFriendsLevelsCmd"), {{"friendId", friendId}, {"vectorName", vectorName}}),
        std::move(status));
}

void ServerOperations::getFriendsLevel(const std::string& friendId, int levelId, CommandStatus status) {
    add(command(get("GetFriendsLevelCmd"), {{"friendId", friendId}, {"levelId", levelId}}),
        std::move(status));
}

void ServerOperations::getLastPlayedCustomLevels(const std::string& friendId, CommandStatus status) {
    add(command(get("GetLastPlayedCustomLevelsCmd"), {{"friendId", friendId}}), std::move(status));
}

void ServerOperations::setLevelRating(const std::string& friendId, int levelId, int rating,
                                      CommandStatus status) {
    add(command(put("SetLevelRatingCmd"), {{"friendId", friendId}, {"levelId", levelId}, {"rating", rating}}),
        std::move(status));
}

void ServerOperations::getIsRatedLevels(const std::vector<LevelKey>& levels, CommandStatus status) {
    json keys = json::array();
    for (const LevelKey& key : levels) {
        keys.push_back({{"type", "LevelKey"}, {"ownerId", key.ownerId}, {"levelId", key.levelId}});
    }
    add(command(get("GetIsRatedLevelsCmd"), {{"levels", std::move(keys)}}), std::move(status));
}

void ServerOperations::addFriend(const std::string& friendId, CommandStatus status) {
    add(command(put("AddFriendCmd"), {{"friendId", friendId}}), std::move(status));
}

void ServerOperations::removeFriend(const std::string& friendId, CommandStatus status) {
    add(command(put("RemoveFriendCmd"), {{"friendId", friendId}}), std::move(status));
}

void ServerOperations::getFriendsExt(int variableCategory, CommandStatus status) {
    add(command(get("GetFriendsExtCmd"), {{"varCategory", variableCategory}}), std::move(status));
}

void ServerOperations::purchase(int bundleId, CommandStatus status) {
    add(command(get("PurchaseCmd"), {{"bundle", bundleId}}), std::move(status));
}

void ServerOperations::spend(unsigned amount, CommandStatus status) {
    add(command(get("SpendCmd"), {{"value", amount}}), std::move(status));
}
