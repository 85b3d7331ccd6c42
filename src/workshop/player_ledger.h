#pragma once

#include "player/amounts.h"

#include <string>

// Remembers what a player has reached, as a friend who looks over his shoulder would, and says when something
// of it is gone. It is kept beside the progress, through restarts and changes of the player.
class PlayerLedger final {
public:
    PlayerLedger();
    void keep() const;

    // Once a frame. What is wrong; empty while all is well.
    std::string look();

private:
    std::string whatIsGone();
    std::string whatIsNotSaved();

    std::map<std::string, Amounts> _reached;  // by the player's name
    std::string _player;                      // who played when it last looked
    bool _isTold = true;                      // the game server has heard of all that he has
    double _nextLook = 0, _saved = 0;         // on the game's clock
};
