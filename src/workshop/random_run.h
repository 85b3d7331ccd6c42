#pragma once

#include "game/sign_in.h"
#include "platform/app.h"
#include "workshop/random_player.h"

#include <functional>
#include <string>

// How somebody plays by chance: as fast as the machine can, by a clock of its own, and the same again for the
// same seed. The game runs in a process of its own, so that a crash is seen, too. After each fault, which is
// told with what was pressed before it, somebody new begins, with the next seed.
struct RandomRun {
    double minutes = 60;  // of the game's time
    uint32_t seed = 1;
    App::Settings settings;
    std::function<Ref<RandomPlayer>(uint32_t seed)> makePlayer;
    SignIn::Destination destination = {};  // in place of the menus

    // The game is killed every few minutes, and starts again: on the same device or on the player's other
    // one, at once or the next day.
    bool isRestless = false;

    // Friends and the line to them, brought into the game's process from what a file keeps of them.
    struct Friends {
        std::function<void()> keep = [] {};  // in the file again
        PlayerLedger::Server server = {};
    };
    std::function<Friends(const std::string& file, uint32_t seed)> bringFriends = {};

    // Gives the program's result: 1 when something was wrong.
    int play() const;
};
