#pragma once

#include "platform/xml.h"

#include <functional>
#include <map>
#include <nlohmann/json.hpp>
#include <string>

namespace StandIn {

// What may happen to one packet on its way.
enum class Fault {
    None,
    Lost,        // the request never arrives
    Unanswered,  // carried out, but the answer never arrives
    Late,        // answered when nobody may wait any more
    Doubled,     // the answer before comes again in its place
    Garbled,     // an answer that can't be read
    Cut,         // the first half of the answer
    Resend,      // the game is asked for the same packet again
    Short,       // a result is missing
    Refused,     // an error for the whole packet
    Partly       // an error for its second command
};

// Speaks as the game server does: packets of commands, each carried out in its order for the
// player whose session it is. All it keeps is one JSON document, by the players' ids.
class GameServer {
public:
    using json = nlohmann::json;
    // Whether the social network has signed such a request for that player.
    using IsSigned = std::function<bool(const std::string& userId, const std::string& signedRequest)>;

    GameServer(json& players, IsSigned isSigned) : _players(players), _isSigned(std::move(isSigned)) {}

    struct Answer {
        std::string text;  // empty: there is none
        bool isLate = false;
    };
    Answer answer(const std::string& packet, Fault fault = Fault::None);

    // What each bundle changes, as the game's own list of prices says.
    void readPrices(const Xml& monetization);

    // For each sign-in, until it is empty again.
    std::string refusal;
    // Commands with this word in them are refused, each by itself.
    std::string outOfOrder;
    // People whom nobody plays help a friend who asks for it.
    bool neighboursHelp = false;
    // Milliseconds since 1970; a test sets its own.
    std::function<int64_t()> clock;

private:
    struct Session {
        std::string player;
        std::map<int, std::string> answers;  // a packet that comes again isn't carried out again
    };

    bool isPlayed(const std::string& id) const;
    std::string answerBefore(const json& packet) const;
    std::string carryOut(const json& packet);
    json carryOut(const json& command, std::string& player);
    json signIn(const json& command, std::string& player);
    json purchase(const json& command, json& player) const;

    struct Change {
        std::string name;
        int difference;
        unsigned category;
    };

    json& _players;
    IsSigned _isSigned;
    std::map<std::string, Session> _sessions;
    std::map<int, std::vector<Change>> _bundles;
};

}  // namespace StandIn
