#pragma once

#include <functional>
#include <map>
#include <string>

// Keeps the player's news on the game server, so that they come back at the next start.
class TickerTransfer final {
public:
    using Event = std::map<std::string, std::string>;  // "prerequisite" tells its kind

    static TickerTransfer& getInstance();

    // Keeps and shows it; nothing at all when the player isn't signed in.
    void addTicker(const Event& event);
    void removeTicker(const std::string& name);
    // Fills the ticker manager. Nobody is called when the player isn't signed in.
    void getTickers(std::function<void()> done);
};
