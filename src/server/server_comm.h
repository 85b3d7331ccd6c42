#pragma once

#include "server/server_operations.h"

// The way to the game server. Single commands gather for a moment and travel together;
// what belongs together goes into a transaction.
class ServerComm final : public ServerOperations {
public:
    static ServerComm& getInstance();

private:
    void add(Command command, CommandStatus status) override;
};
