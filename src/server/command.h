#pragma once

#include <nlohmann/json.hpp>

// What the game server does with a kind of command.
struct CommandType {
    const char* name;  // also tells which command a result belongs to
    bool isOrdered;    // it counts in the order of the session's packets
    bool isGet;        // the player waits for its answer: its packet leaves sooner
};

// Its answer opens a session. It stands outside the order of packets.
inline constexpr CommandType SIGN_IN = {"SignInCmd", false, true};

struct Command {
    CommandType type;
    nlohmann::json message;  // has the type's name as "type"
};
