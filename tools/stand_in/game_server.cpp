/*
 * Turns the text of a packet into the text of its answer and changes the players' document on the
 * way. The fault chosen for a packet either ends it before anything is carried out or spoils the
 * finished answer afterwards. In between, its commands run in order for the player of the session,
 * and a sign-in among them changes that player for those that follow. Under a live session,
 * answers are remembered by packet number, so a repeated packet gets the old text and changes
 * nothing twice.
 */
#include "stand_in/game_server.h"

#include "server/hex_long.h"
#include "server/shared_constants.h"
#include "stand_in/commands.h"

#include <random>

namespace StandIn {

using nlohmann::json;
using namespace SharedConstants;

namespace {

constexpr const char* INVALID_SESSION =
    "Invalid session ID, session expired, session server is down or user logged in on different computer or "
    "browser";
constexpr unsigned CONCURRENT_VARS_CATEGORY = 10000;
constexpr size_t REMEMBERED_ANSWERS = 100;
// Put in place of a command's type by the fault Partly, and recognised again when the command is
// carried out.
constexpr const char* REFUSED = "RefusedCmd";

json reply(const json& packet, int code) {
    return {{"type", "PacketResponse"},
            {"packetId", packet.at("packetId")},
            {"sessionId", packet.at("sessionId")},
            {"completeCode", code},
            {"data", json::array()},
            {"errorString", ""}};
}

std::string newSessionId() {
    std::random_device random;
    // Two 32-bit draws fill 64 bits. The lowest bit is set so that the number is never zero, since
    // session "0" belongs to those who haven't signed in.
    return HexLong{(uint64_t(random()) << 32 | random()) | 1}.toText();
}

// Whoever is asked to push a blocker away comes and pushes.
void helpWhoAsks(const Call& call) {
    json record = call.command.at("Value");
    if (call.command.at("Category") != STAFFING_CATEGORY || record.value("bucket", "") != "asked_bucket")
        return;
    const std::string helper = call.command.at("FriendName");
    record["friendID"] = helper;
    record["bucket"] = "accepted_bucket";
    // The last three digits of the helper's id keep apart friends who are asked in the same
    // millisecond: helper 1234567 at 5000000 gives the record 5000567. The id must be a number, or
    // stoll throws.
    const int64_t moment = call.now + std::stoll(helper) % 1000;  // records are named after theirs
    call.player["variables"][std::to_string(STAFFING_CATEGORY)][std::to_string(moment)] = {
        {"value", std::move(record)}, {"type", var_type_map}};
}

}  // namespace

GameServer::Answer GameServer::answer(const std::string& text, Fault fault) {
    json packet = json::parse(text);
    json& commands = packet.at("requestData");
    // Has to come before the packet is carried out, so that the error is made, and remembered,
    // like any other result. A packet of one command stays as it is and is answered normally.
    if (fault == Fault::Partly && commands.size() > 1) commands[1]["type"] = REFUSED;
    if (fault == Fault::Lost) return {};
    if (fault == Fault::Resend) return {reply(packet, REQUEST_RESEND).dump()};
    if (fault == Fault::Refused) {
        json refused = reply(packet, 0);
        refused["errorString"] = "The server is busy";
        return {refused.dump()};
    }
    // From here on the commands have taken effect, and the faults below spoil only what is sent. A
    // live session keeps the whole answer, so the same packet sent again without a fault gets it
    // intact.
    const std::string answer = carryOut(packet);
    switch (fault) {
        case Fault::Unanswered:
            return {};
        case Fault::Late:
            return {answer, true};
        case Fault::Doubled:
            return {answerBefore(packet)};
        case Fault::Garbled:
            return {"{\"type\": 12, \x80\xff" + answer};
        case Fault::Cut:
            return {answer.substr(0, answer.size() / 2)};
        case Fault::Short: {
            json cut = json::parse(answer);
            // There is one result for each command, so it is the last one's that goes missing,
            // although that command was carried out.
            cut["data"].erase(cut["data"].size() - 1);
            return {cut.dump()};
        }
        default:
            return {answer};
    }
}

// Of the same player, on the same machine.
std::string GameServer::answerBefore(const json& packet) const {
    const auto session = _sessions.find(packet.at("sessionId"));
    if (session == _sessions.end()) return {};
    const auto& answers = session->second.answers;
    const auto own = answers.find(packet.at("packetId"));
    // The nearest lower number that is remembered: with 4, 5 and 7, packet 7 gets the answer to 5.
    // The first has none before it, and the empty text means no answer at all.
    return own == answers.begin() ? "" : std::prev(own)->second;
}

// Session "0" is everybody's before a sign-in, and so has no memory.
std::string GameServer::carryOut(const json& packet) {
    const std::string id = packet.at("sessionId");
    // Looked up again after the commands have run, because a sign-in erases sessions and a pointer
    // from before could then point to nothing.
    const auto findSession = [&] {
        const auto found = _sessions.find(id);
        return found == _sessions.end() ? nullptr : &found->second;
    };
    const Session* asking = findSession();
    const int number = packet.at("packetId");
    if (asking && asking->answers.contains(number)) return asking->answers.at(number);

    json answer = reply(packet, REQUEST_SUCCESS);
    // A copy, since a sign-in sets it for the commands after it and may erase the session it came
    // from.
    std::string player = asking ? asking->player : "";
    for (const json& command : packet.at("requestData")) answer["data"].push_back(carryOut(command, player));
    const std::string text = answer.dump();
    if (Session* session = findSession()) {  // a new sign-in has ended the old one
        session->answers[number] = text;
        // The map is sorted by packet number, so the lowest goes first: when 101 is added to 1 to
        // 100, 1 is forgotten.
        if (session->answers.size() > REMEMBERED_ANSWERS) session->answers.erase(session->answers.begin());
    }
    return text;
}

// The order of the checks matters: refusals by type or word come before everything, sign-in is
// open to those without a player, and whatever gets past the check for an empty player may rely on
// having one.
json GameServer::carryOut(const json& command, std::string& player) {
    const std::string type = command.at("type");
    if (type == REFUSED || (!outOfOrder.empty() && command.dump().find(outOfOrder) != std::string::npos))
        return error(SYSTEM_ERROR, "Out of order");
    if (type == "SignInCmd") return signIn(command, player);
    if (type == "PurchaseCmd" && !player.empty()) return purchase(command, _players[player]);
    if (player.empty()) return error(AUTHENTICATION, refusal.empty() ? INVALID_SESSION : refusal);
    const Call call{_players, _players[player], player, command, clock()};
    if (neighboursHelp && type == "SetFriendsVarCmd" && !isPlayed(command.at("FriendName")))
        helpWhoAsks(call);
    return perform(call);
}

// A session ends only when its player signs in again, so whoever has signed in once counts as
// played from then on.
bool GameServer::isPlayed(const std::string& id) const {
    return std::ranges::any_of(_sessions, [&](const auto& session) { return session.second.player == id; });
}

void GameServer::readPrices(const Xml& monetization) {
    static const std::map<std::string, unsigned> categories = {
        {"CONCURRENT_VARS_CATEGORY", CONCURRENT_VARS_CATEGORY},
        {"PLAYER_DATA_CATEGORY", PLAYER_DATA_CATEGORY},
        {"UNLOCKS_CATEGORY", UNLOCKS_CATEGORY},
        {"ABILITIES_CATEGORY", ABILITIES_CATEGORY}};
    for (const Xml& bundle : monetization.descendants("bundle")) {
        for (const Xml& item : bundle.children("item")) {
            // Items are added to what the bundle already has, so reading the same list twice would
            // double each change. A category that isn't in the table above throws.
            _bundles[std::stoi(bundle.attribute("id"))].push_back(
                {item.attribute("name"), std::stoi(item.attribute("diff")),
                 categories.at(item.attribute("category"))});
        }
    }
}

// All or nothing: an answer without changes says that nothing was bought.
json GameServer::purchase(const json& command, json& player) const {
    json changed = json::array();
    const auto bundle = _bundles.find(command.at("bundle"));
    // Kept whole for the way back. If a bundle gives 1 of one thing and takes 8 of another of
    // which 5 are held, the second comes to -3, and the first is undone along with it.
    const json before = player;
    if (bundle == _bundles.end()) return error(INCONSISTENT_DATA, "There is no such bundle");
    for (const auto& [name, difference, category] : bundle->second) {
        const bool isCounter = category == CONCURRENT_VARS_CATEGORY;
        json& held = isCounter ? player["counters"][name]
                               : player["variables"][std::to_string(category)][name]["value"];
        // What the player doesn't have yet, or holds as something other than a number, counts as
        // 0.
        held = (held.is_number() ? held.get<int>() : 0) + difference;
        if (held < 0) {
            player = before;
            changed.clear();
            break;
        }
        // Adding a key beside "value" doesn't move it, so the reference to it still holds in the
        // next line.
        if (!isCounter) player["variables"][std::to_string(category)][name]["type"] = var_type_int;
        changed.push_back(variable(category, name, {{"value", held}, {"type", var_type_int}}));
    }
    return {{"type", "PurchaseResponse"}, {"modifiedVars", std::move(changed)}};
}

json GameServer::signIn(const json& command, std::string& player) {
    const std::string id = command.at("UserName");
    player.clear();  // what follows a refusal is refused, too
    if (!refusal.empty()) return error(AUTHENTICATION, refusal);
    if (!_isSigned(id, command.at("SignedRequest")))
        return error(AUTHENTICATION, "The request is not signed");
    // Set only after both checks, so a sign-in that fails leaves an older session of that player
    // alive.
    player = id;
    // Signed in elsewhere, he is signed out there.
    std::erase_if(_sessions, [&](const auto& session) { return session.second.player == id; });
    const std::string session = newSessionId();
    _sessions[session].player = id;
    return {{"type", "SignInResponse"},
            {"sessionId", session},
            {"levelPath", ""},
            {"ServerTime", HexLong{uint64_t(clock())}.toText()}};
}

}  // namespace StandIn
