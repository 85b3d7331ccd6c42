/*
 * Answers the game's commands from player data held as JSON. perform() finds the handler for a
 * command's type, and the handler takes its arguments from the Call and reads or changes the
 * player's object, or that of another player. It returns null when there is nothing to tell,
 * otherwise a response or a CommandError. Variables, scores and levels are kept under ids written
 * as text, so numbers have to become text before they serve as keys.
 */
#include "stand_in/commands.h"

#include "server/hex_long.h"
#include "server/shared_constants.h"

namespace StandIn {

using nlohmann::json;
using namespace SharedConstants;

namespace {

constexpr size_t LAST_RATED_LEVELS = 15;

json missing(const std::string& what) {
    return error(MISSING_DATA,
                 "Exception 'RequestHandler.exceptions.ServerException' occurred: " + what + " is not found");
}

// Whatever is neither a map nor a text counts as a number, true and false included.
int typeOf(const json& value) {
    return value.is_object() ? var_type_map : value.is_string() ? var_type_string : var_type_int;
}

// Maps come back as texts, whatever they were made of.
json asStored(const json& value) {
    json stored = value;
    if (value.is_object()) {
        // {"a": 1, "b": "x"} becomes {"a": "1", "b": "x"}. Texts are left alone because dump()
        // would put quotes around them. A map inside the map becomes one single text.
        for (auto& [key, entry] : stored.items()) entry = entry.is_string() ? entry : json(entry.dump());
    }
    return stored;
}

json unknownUser(const std::string& id) {
    return error(INCONSISTENT_DATA,
                 "Exception 'RequestHandler.exceptions.ServerException' occurred: User ID '" + id +
                     "' is not found in database");
}

// Does to a friend's data what the player's own command does to the player's.
json changeFriend(const Call& call, const char* friendField, void (*change)(json& player, const Call& call)) {
    // The change gets the friend's data to write to, but still reads its arguments from the
    // caller's command. An unknown friend gives an error before anything is touched.
    json* other = call.other(friendField);
    if (!other) return unknownUser(call.text(friendField));
    change(*other, call);
    return nullptr;
}

// Variables.

// Who has asked for one that isn't there may have left an empty place.
json heldIn(const json& player, unsigned category) {
    // Looking up by path with a default creates nothing in the player's data, unlike indexing with
    // [].
    const json held =
        player.value(json::json_pointer("/variables/" + std::to_string(category)), json::object());
    return held.is_null() ? json::object() : held;
}

// Gives each variable of a category in the form of a single answer; a category that isn't there
// gives an empty list.
json variablesOf(const json& player, unsigned category) {
    json list = json::array();
    const json held = heldIn(player, category);
    for (const auto& [name, value] : held.items()) list.push_back(variable(category, name, value));
    return list;
}

// Joins the variables of all the categories asked for into one list, in the order of the request.
json getVars(const Call& call) {
    json list = json::array();
    for (const unsigned category : call.get<std::vector<unsigned>>("categories")) {
        for (json& found : variablesOf(call.player, category)) list.push_back(std::move(found));
    }
    return {{"type", "GetVarsResponse"}, {"vars", std::move(list)}};
}

json getVar(const Call& call) {
    // Indexing adds an empty place for a category that isn't there yet. find() on that null value
    // returns end(), so the case ends in the error below; heldIn() copes with the place left
    // behind.
    const json& category = call.player["variables"][call.number("Category")];
    const auto found = category.find(call.text("VarName"));
    if (found == category.end()) return missing("Variable '" + call.text("VarName") + "'");
    return variable(call.get<unsigned>("Category"), call.text("VarName"), *found);
}

// Takes the player apart from the call, so that it serves both the player's own command and the
// one for a friend. An earlier value is replaced together with its type.
void store(json& player, const Call& call) {
    const json& value = call.command.at("Value");
    // The type is taken from the value as it was sent: the texts inside a stored map don't change
    // that it is a map.
    player["variables"][call.number("Category")][call.text("VarName")] = {{"value", asStored(value)},
                                                                          {"type", typeOf(value)}};
}

json setVar(const Call& call) {
    store(call.player, call);
    return nullptr;
}

json setFriendsVar(const Call& call) {
    return changeFriend(call, "FriendName", store);
}

json setTimestampVar(const Call& call) {
    // The time is the call's own, not one sent in the command, and is kept as hexadecimal text.
    call.player["variables"][call.number("Category")][call.text("VarName")] = {
        {"value", HexLong{uint64_t(call.now)}.toText()}, {"type", var_type_timestamp}};
    return nullptr;
}

json deleteVar(const Call& call) {
    json& category = call.player["variables"][call.number("Category")];
    // erase() throws on a null value, which is what indexing gives for an unknown category, so
    // that is tested first. It returns how many entries went: 0 means there was no such variable.
    if (category.is_null() || category.erase(call.text("VarName")) == 0) {
        return missing("Variable '" + call.text("VarName") + "'");
    }
    return nullptr;
}

json deleteVars(const Call& call) {
    for (const unsigned category : call.get<std::vector<unsigned>>("Categories")) {
        // Drops whole categories with all they hold. Unlike the command for a single variable, it
        // doesn't report one that isn't there.
        call.player["variables"].erase(std::to_string(category));
    }
    return nullptr;
}

// Counters.

json getConcurrentVar(const Call& call) {
    const std::string name = call.text("VarName");
    // Reads from a copy with defaults, so a counter nobody has raised yet answers 0 and isn't
    // created. Counters belong to no category; the answer says 0.
    const json counters = call.player.value("counters", json::object());
    return variable(0, name, {{"value", counters.value(name, 0)}, {"type", var_type_int}});
}

// A counter that isn't there yet starts from 0, and a negative increment lowers it. With 3 held
// and an increment of 5, it becomes 8.
void increment(json& player, const Call& call) {
    json& counter = player["counters"][call.text("VarName")];
    counter = (counter.is_null() ? 0 : counter.get<int>()) + call.get<int>("Increment");
}

json incConcurrentVar(const Call& call) {
    increment(call.player, call);
    return nullptr;
}

json incFriendConcurrentVar(const Call& call) {
    return changeFriend(call, "FriendName", increment);
}

// The balance is an ordinary counter, so the commands for counters can fill it. Too little money
// isn't an error: with 50 held and a price of 60, the balance stays 50 and the answer says success
// is false. A price equal to the balance leaves 0.
json spend(const Call& call) {
    json& balance = call.player["counters"][PREMIUM_CURRENCY];
    const int64_t held = balance.is_null() ? 0 : balance.get<int64_t>(), price = call.get<int64_t>("value");
    if (held >= price) balance = held - price;
    return {{"type", "SpendResponse"}, {"success", held >= price}};
}

// Lists.

json getVector(const Call& call) {
    const json& vectors = call.player["vectors"];
    const auto found = vectors.find(call.text("vectorName"));
    if (found == vectors.end()) return missing("Vector '" + call.text("vectorName") + "'");
    // Reading a const object by a key it lacks isn't allowed. Both fields are there because
    // setVector() and append() write them together.
    return {{"type", "GetVectorResponse"}, {"values", (*found)["values"]}, {"val_type", (*found)["type"]}};
}

// Replaces the whole list and its type; nothing of an earlier list under that name is kept.
json setVector(const Call& call) {
    call.player["vectors"][call.text("vectorName")] = {{"values", call.command.at("values")},
                                                       {"type", call.command.at("valueType")}};
    return nullptr;
}

// Adds one value at the end. A list that isn't there yet comes into being here, as push_back()
// turns null into an array. The type of the latest command holds for the whole list.
void append(json& player, const Call& call) {
    json& vector = player["vectors"][call.text("vectorName")];
    vector["type"] = call.command.at("valueType");
    const bool isTime = vector["type"] == var_type_timestamp;
    // A list of times gets the time of the call; the command's own value isn't even read, so it
    // may be absent.
    vector["values"].push_back(isTime ? json(HexLong{uint64_t(call.now)}.toText())
                                      : call.command.at("value"));
}

json addVectorValue(const Call& call) {
    append(call.player, call);
    return nullptr;
}

json addFriendVectorValue(const Call& call) {
    return changeFriend(call, "friendName", append);
}

json deleteVector(const Call& call) {
    // Deleting a list that isn't there passes without an error.
    call.player["vectors"].erase(call.text("vectorName"));
    return nullptr;
}

// Friends.

json addFriend(const Call& call) {
    json& friends = call.player["friends"];
    // Only players that exist can be added, which getFriendsExt() relies on when it looks up each
    // id. Friendship goes one way: the other player's list stays as it is.
    if (!call.other("friendId")) return unknownUser(call.text("friendId"));
    // A friend who is already on the list isn't added again, and the command still succeeds.
    if (std::ranges::find(friends, call.command.at("friendId")) == friends.end()) {
        friends.push_back(call.text("friendId"));
    }
    return nullptr;
}

// Builds a new list without the given id, so nothing is erased while the loop runs. An id that
// wasn't on the list changes nothing.
json removeFriend(const Call& call) {
    json left = json::array();
    for (const json& id : call.player["friends"]) {
        if (id != call.command.at("friendId")) left.push_back(id);
    }
    call.player["friends"] = left;
    return nullptr;
}

// Gives one entry per friend with that friend's variables of the wanted category.
json getFriendsExt(const Call& call) {
    const auto category = call.get<unsigned>("varCategory");
    json list = json::array();
    for (const json& id : call.player["friends"]) {
        const json& player = call.players[id.get<std::string>()];
        json vars = variablesOf(player, category);
        // Two values of this category aren't stored in it but taken from the friend's own player
        // data: numHearts appears as numHeartLevel and numPeppers as numPepperLevel. A friend who
        // has neither yet gets 0 for both.
        if (category == FRIENDS_DATA_CATEGORY) {
            const json nothing = {{"value", 0}, {"type", var_type_int}};
            const json own = heldIn(player, PLAYER_DATA_CATEGORY);
            vars.push_back(variable(category, "numHeartLevel", own.value("numHearts", nothing)));
            vars.push_back(variable(category, "numPepperLevel", own.value("numPeppers", nothing)));
        }
        list.push_back({{"type", "FriendInfo"}, {"friendId", id}, {"vars", std::move(vars)}});
    }
    return {{"type", "GetFriendsExtResponse"}, {"friends", std::move(list)}};
}

// Levels.

json getLevels(const Call& call) {
    // Sends the entries just as setLevelParams() kept them; they already carry their type.
    json list = json::array();
    for (const auto& [id, level] : call.player["scores"].items()) list.push_back(level);
    return {{"type", "GetLevelsResponse"}, {"levels", std::move(list)}};
}

json setLevelParams(const Call& call) {
    // Keeps the whole command as the level's entry and changes only its type, so every field sent
    // comes back later. A new result for the same level replaces the old one, better or not.
    json level = call.command;
    level["type"] = "Level";
    call.player["scores"][call.number("levelId")] = level;
    return nullptr;
}

// Describes a custom level without its data, which has its own commands. Ratings of 3 and 5 give a
// count of 2 and a sum of 8. The level counts as ratable for the caller only if somebody else made
// it and the caller hasn't rated it yet.
json summary(const Call& call, const std::string& owner, const std::string& id, const json& level) {
    int sum = 0;
    for (const auto& [rater, rating] : level["ratings"].items()) sum += rating.get<int>();
    const bool isRatable = owner != call.id && !level["ratings"].contains(call.id);
    return {{"type", "CustomLevel"},
            {"levelId", std::stoi(id)},
            {"levelName", level["levelName"]},
            {"clientDefinedValue", level["clientDefinedValue"]},
            {"numRatings", level["ratings"].size()},
            {"sumRatings", sum},
            {"numDownloads", level["downloads"]},
            {"isRatable", isRatable ? var_True : var_False}};
}

// Lists the levels of any player, but always as seen by the caller, since isRatable depends on who
// asks.
json levelsOf(const Call& call, const std::string& owner) {
    json list = json::array();
    for (const auto& [id, level] : call.players[owner]["levels"].items()) {
        list.push_back(summary(call, owner, id, level));
    }
    return list;
}

json getCustomLevels(const Call& call) {
    return {{"type", "GetCustomLevelsResponse"}, {"levels", levelsOf(call, call.id)}};
}

json getFriendsLevels(const Call& call) {
    // Has to come before levelsOf(), which indexes the players by id and would add an entry for an
    // unknown one.
    if (!call.other("friendId")) return unknownUser(call.text("friendId"));
    return {{"type", "GetFriendsLevelsResponse"},
            {"Levels", levelsOf(call, call.text("friendId"))},
            {"vectorValues", json::array()},
            {"vectorValueType", var_type_int}};
}

// Returns a pointer into the player's own data, so changes made through it last, or null if there
// is no such level. It holds only as long as the level isn't erased.
json* findLevel(json& player, const std::string& id) {
    json& levels = player["levels"];
    const auto found = levels.find(id);
    return found == levels.end() ? nullptr : &*found;
}

// Serves the player's own levels and doesn't count as a download.
json getCustomLevelData(const Call& call) {
    const json* level = findLevel(call.player, call.number("levelId"));
    if (!level) return missing("Level '" + call.number("levelId") + "'");
    return {{"type", "GetCustomLevelDataResponse"}, {"data", (*level)["data"]}};
}

// An unknown friend and an unknown level give the same error. Each successful fetch raises the
// download count, also when the same player asks again.
json getFriendsLevel(const Call& call) {
    json* owner = call.other("friendId");
    json* level = owner ? findLevel(*owner, call.number("levelId")) : nullptr;
    if (!level) return missing("Level '" + call.number("levelId") + "'");
    (*level)["downloads"] = (*level)["downloads"].get<int>() + 1;
    return {{"type", "GetFriendsLevelResponse"}, {"data", (*level)["data"]}};
}

// Saving under an id already in use replaces the level and starts its downloads and ratings
// afresh. All five fields are set here because summary() and the getters read them without a
// check.
json setCustomLevelData(const Call& call) {
    call.player["levels"][call.number("levelId")] = {
        {"levelName", call.command.at("levelName")},
        {"clientDefinedValue", call.command.at("clientDefinedValue")},
        {"data", call.command.at("data")},
        {"downloads", 0},
        {"ratings", json::object()}};
    return nullptr;
}

json deleteCustomSavedLevel(const Call& call) {
    // The number of erased entries tells whether the level was there. Entries in other players'
    // rated lists stay behind and are skipped when those lists are read.
    if (call.player["levels"].erase(call.number("levelId")) == 0) {
        return missing("Level '" + call.number("levelId") + "'");
    }
    return nullptr;
}

// Writes in two places: the rating goes to the level under the rater's id, so a second one
// replaces the first, and the level goes on the rater's own list.
json setLevelRating(const Call& call) {
    json* owner = call.other("friendId");
    json* level = owner ? findLevel(*owner, call.number("levelId")) : nullptr;
    if (!level) {
        return error(INCONSISTENT_DATA, "Exception 'exceptions.ServerException' occurred: Level '" +
                                            call.number("levelId") + "' must exist prior being modified");
    }
    (*level)["ratings"][call.id] = call.command.at("rating");
    json& rated = call.player["rated"];
    // The newest comes first, and a level rated twice is listed twice. The list must already be an
    // array, as insert() doesn't make one out of null.
    rated.insert(rated.begin(), json{{"owner", call.text("friendId")}, {"level", call.number("levelId")}});
    // One entry is added per call, so dropping one is enough: a sixteenth pushes out the oldest.
    if (rated.size() > LAST_RATED_LEVELS) rated.erase(rated.size() - 1);
    return nullptr;
}

json getLastPlayedCustomLevels(const Call& call) {
    json* player = call.other("friendId");
    if (!player) return unknownUser(call.text("friendId"));
    json owners = json::array(), list = json::array();
    // The list comes from the levels this player has rated, newest first. Owners and levels run
    // side by side, the first owner belonging to the first level, so both must grow together.
    for (const json& rated : (*player)["rated"]) {
        const std::string owner = rated["owner"], id = rated["level"];
        const json* level = findLevel(call.players[owner], id);
        // The level may have been deleted since it was rated; it is then left out of both lists.
        if (!level) continue;
        owners.push_back(owner);
        list.push_back(summary(call, owner, id, *level));
    }
    return {{"type", "GetLastPlayedCustomLevelsResponse"},
            {"levelOwnerIds", std::move(owners)},
            {"levels", std::move(list)}};
}

json getIsRatedLevels(const Call& call) {
    json list = json::array();
    for (const json& key : call.command.at("levels")) {
        // find() is used because indexing would create a player for an unknown id.
        const auto owner = call.players.find(key.at("ownerId").get<std::string>());
        const json* level = owner == call.players.end()
                                ? nullptr
                                : findLevel(*owner, std::to_string(key.at("levelId").get<int>()));
        // Gives one answer per key in the order asked, so the lists match by position. An unknown
        // owner or level counts as not rated.
        list.push_back(level && (*level)["ratings"].contains(call.id) ? var_True : var_False);
    }
    return {{"type", "GetIsRatedLevelsCmdResponse"}, {"wasRatedList", std::move(list)}};
}

// For commands that are accepted but change nothing.
json nothing(const Call&) {
    return nullptr;
}

// Ties the type in a command to its handler. A handler can be reached only through an entry here.
const std::map<std::string, json (*)(const Call&)> COMMANDS = {
    {"GetVarsCmd", getVars},
    {"GetVarCmd", getVar},
    {"SetVarCmd", setVar},
    {"SetFriendsVarCmd", setFriendsVar},
    {"SetTimestampVarCmd", setTimestampVar},
    {"DeleteVarCmd", deleteVar},
    {"DeleteVarsCmd", deleteVars},
    {"GetConcurrentVarCmd", getConcurrentVar},
    {"IncConcurrentVarCmd", incConcurrentVar},
    {"IncFriendConcurrentVarCmd", incFriendConcurrentVar},
    {"SpendCmd", spend},
    {"GetVectorCmd", getVector},
    {"SetVectorCmd", setVector},
    {"AddVectorValueCmd", addVectorValue},
    {"AddFriendVectorValueCmd", addFriendVectorValue},
    {"DeleteVectorCmd", deleteVector},
    {"AddFriendCmd", addFriend},
    {"RemoveFriendCmd", removeFriend},
    {"GetFriendsExtCmd", getFriendsExt},
    {"GetLevelsCmd", getLevels},
    {"SetLevelParamsCmd", setLevelParams},
    {"GetCustomLevelsCmd", getCustomLevels},
    {"GetCustomLevelDataCmd", getCustomLevelData},
    {"SetCustomLevelDataCmd", setCustomLevelData},
    {"DeleteCustomSavedLevelCmd", deleteCustomSavedLevel},
    {"GetFriendsLevelsCmd", getFriendsLevels},
    {"GetFriendsLevelCmd", getFriendsLevel},
    {"SetLevelRatingCmd", setLevelRating},
    {"GetLastPlayedCustomLevelsCmd", getLastPlayedCustomLevels},
    {"GetIsRatedLevelsCmd", getIsRatedLevels},
    {"SetTelemetryCmd", nothing},
    {"SignOutCmd", nothing},
};

}  // namespace

// A type that isn't in the table gives a CommandError like any other failure.
json perform(const Call& call) {
    const std::string type = call.text("type");
    const auto found = COMMANDS.find(type);
    return found == COMMANDS.end() ? error(INCONSISTENT_DATA, "Unknown command " + type)
                                   : found->second(call);
}

json error(ErrorCategory category, const std::string& text) {
    return {{"type", "CommandError"},
            {"errorCode", 0},  // the server numbers few of its errors
            {"errorCategory", category},
            {"errorStr", text},
            {"isHardErr", var_False}};
}

// Wraps a stored value and its type in the form of an answer. The held object must have both
// fields. Lists of variables use the same form for each entry, with the type of a single answer.
json variable(unsigned category, const std::string& name, const json& held) {
    return {{"type", "GetVarResponse"},
            {"Category", category},
            {"VarName", name},
            {"Value", held["value"]},
            {"var_type", held["type"]}};
}

}  // namespace StandIn
