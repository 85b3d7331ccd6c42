#pragma once

#include "game/preloader.h"
#include "workshop/passing_player.h"

// The running game without its menus, and for a new player, for who makes the game: its
// books, galleries and checks stand on it.
class Workshop final {
public:
    Workshop();  // returns when all is loaded
    ~Workshop();

    bool isOpen() const { return _isOpen; }  // false when the game can't start, or was closed before

private:
    const PassingPlayer _player{"workshop"};  // outlives what saves for it
    bool _isOpen = false;
    Ref<GomblePreloader> _preloader;
};
