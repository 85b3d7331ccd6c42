#pragma once

#include <cstdint>
#include <nlohmann/json.hpp>
#include <string>

namespace StandIn {

// A command of a player who is signed in.
struct Call {
    nlohmann::json& players;  // all, by their ids
    nlohmann::json& player;   // whose command it is
    const std::string& id;
    const nlohmann::json& command;
    int64_t now;  // milliseconds since 1970

    template <class T>
    T get(const char* name) const {
        return command.at(name).get<T>();
    }
    std::string text(const char* name) const { return get<std::string>(name); }
    std::string number(const char* name) const { return std::to_string(get<int64_t>(name)); }
    // Another player; null for a stranger.
    nlohmann::json* other(const char* name) const {
        const auto found = players.find(text(name));
        return found == players.end() ? nullptr : &*found;
    }
};

// Does what it says, and answers; null where there is nothing to say.
nlohmann::json perform(const Call& call);

// Records that answers are made of.
enum ErrorCategory { AUTHENTICATION = 1, MISSING_DATA = 2, INCONSISTENT_DATA = 3, SYSTEM_ERROR = 4 };
nlohmann::json error(ErrorCategory category, const std::string& text);
nlohmann::json variable(unsigned category, const std::string& name, const nlohmann::json& held);

}  // namespace StandIn
