#pragma once

#include <string>

// Carries packets to the game server and their answers back to the comms state. It knows
// no session: what isn't answered is for the session to notice.
namespace ServletComm {

void send(const std::string& envelope);

// "http://host:port" of the settings, and the server's own path.
std::string appServerUrl();

}  // namespace ServletComm
