#pragma once

// The player's progress as the game server keeps it.
class VariableLoader final {
public:
    static VariableLoader& getInstance();

    int mNumberTimePlayed = 0;  // sessions that the server counted; read at the sign-in
};
