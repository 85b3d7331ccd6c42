#pragma once

#include "server/server_response.h"

// The player's progress as the game server keeps it.
class VariableLoader final {
public:
    static VariableLoader& getInstance();

    // Takes one value over into the progress, by its name; others are passed over.
    void addItem(const GetVarResponse& variable);

    int mNumberTimePlayed = 0;  // sessions that the server counted; read at the sign-in
};
