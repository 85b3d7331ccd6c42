#include "server/server_comm.h"

#include "platform/loop.h"
#include "server/command.h"

ServerComm& ServerComm::getInstance() {
    static ServerComm instance;
    return instance;
}

void ServerComm::add(Command command, CommandStatus status) {
    if (!status) return;
    Loop::post([name = command.type.name, status = std::move(status)] {
        status({.command = name,
                .errorCategory = ErrorCodes::Cat_SystemError,
                .error = "Server is disconnected or unavailable",
                .ok = false});
    });
}
