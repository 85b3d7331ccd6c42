#pragma once

#include "server/server_response.h"

#include <functional>

// The player's progress as the game server keeps it.
class VariableLoader final {
public:
    static VariableLoader& getInstance();

    // Takes the values of these categories over into the progress. The callback hears whether
    // all went well; nobody is called when the player isn't signed in.
    void loadVars(std::function<void(bool ok)> done, const std::vector<unsigned>& categories);
    // Takes one value over, by its name; others are passed over. What comes from the server
    // needn't be told to it.
    void addItem(const GetVarResponse& variable);

    int mNumberTimePlayed = 0;  // sessions that the server counted; read at the sign-in
};
