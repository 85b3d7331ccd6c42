#pragma once

#include "player/amounts.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>

// Remembers what a player has reached, as a friend who looks over his shoulder would, and says when something
// of it is gone, or was paid for in vain. It is kept beside the progress, through restarts and changes of the
// player.
class PlayerLedger final {
public:
    PlayerLedger();
    void keep() const;

    // Asks the game server, too, what it holds of a player.
    using Server = std::function<void(const std::string& player, Progress& progress)>;
    void askServer(Server server) { _server = std::move(server); }

    // Once a frame. What is wrong; empty while all is well.
    std::string look();

private:
    std::string whatIsPaidInVain();
    std::string whatIsNotPlayed();
    std::string whatIsGone();
    std::string whatIsNotSaved();
    std::string whatIsNotToldTheServer();
    std::string whatKeepsHimFromGoingOn();

    std::string _player;   // who played when it last looked
    Amounts _reached;      // what he had reached then,
    Amounts _possessions;  // and what he had a frame ago
    std::weak_ptr<Progress> _progress;
    std::optional<double> _launch;  // when energy was spent on a level that has yet to come
    Server _server;
    double _nextLook = 0, _saved = 0, _told = 0;  // on the game's clock
};
