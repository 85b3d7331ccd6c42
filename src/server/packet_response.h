#pragma once

#include "server/server_response.h"

#include <optional>

// The answer to one packet of commands.
struct PacketResponse {
    using Results = std::vector<std::shared_ptr<const ServerResponse>>;

    int packetId = 0;
    std::optional<HexLong> sessionId;
    std::optional<Results> data;  // one for each command, in their order
    int completeCode = 0;
    std::string errorString;

    // Throws when the text isn't an answer, or a part of it isn't what belongs there.
    static PacketResponse parse(const std::string& text);
};
