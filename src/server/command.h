#pragma once

#include <nlohmann/json.hpp>

// What the game server does with a kind of command.
struct CommandType {
    const char* name;  // also tells which command a result belongs to
    bool isOrdered;    // it counts in the order of the session's packets
    bool isGet;        // the player waits for its answer: its packet leaves sooner
};

struct Command {
    CommandType type;
    nlohmann::json message;  // has the type's name as "type"
};
