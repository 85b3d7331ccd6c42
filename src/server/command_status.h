#pragma once

#include "server/server_response.h"

#include <functional>

namespace ErrorCodes {

constexpr int NotSet = 0;                // also of errors that the server doesn't number
constexpr int Cat_MissingData = 2;       // nothing is stored under that name yet
constexpr int Cat_InconsistentData = 3;  // never: there is no such player or level
constexpr int Cat_SystemError = 4;       // also of every failure that the game finds by itself

}  // namespace ErrorCodes

// How one command ended.
struct CommandResult {
    std::string command;                             // its type: "GetVarsCmd"
    std::shared_ptr<const ServerResponse> response;  // none where the server has nothing to say
    bool ok = true;
    bool isAnswered = true;  // false when its packet failed: it may have been carried out all the same
    int errorCode = ErrorCodes::NotSet;
    int errorCategory = ErrorCodes::NotSet;
    std::string error;

    template <class T>
    const T* as() const {
        return dynamic_cast<const T*>(response.get());
    }
    bool isMissingData() const { return !ok && errorCategory == ErrorCodes::Cat_MissingData; }
    bool hasFailed() const { return !ok && !isMissingData(); }
    bool isRefused() const { return isAnswered && hasFailed(); }  // for certain, it wasn't carried out
    // Asked again, it may go well.
    bool isRefusedForNow() const { return isRefused() && errorCategory != ErrorCodes::Cat_InconsistentData; }
};

// How a packet of commands ended; each command has told its own end before.
struct PacketResult {
    bool ok = true;
    bool isAnswered = true;     // false: it may have been carried out all the same
    bool isCarriedOut = false;  // at least in part
    std::string error;
};

// Called exactly once, and never inside the call that asked.
using CommandStatus = std::function<void(const CommandResult&)>;
using PacketStatus = std::function<void(const PacketResult&)>;
