#pragma once

#include "social/user.h"

#include <functional>
#include <vector>

// How something asked of a social network ended.
struct SocialResponse {
    bool success = false;
    std::string error;
    std::string errorType;
    int errorId = 0;  // of a network failure

    // Of a request to friends. On a phone its dialog answers at once, with this mark and
    // nothing else: the game then goes on with the friends that it asked for.
    bool isMobile = false;
    std::string request;          // the network's id for it
    std::vector<std::string> to;  // who got it
};

// Gets null when nothing was sent.
using SocialCallback = std::function<void(const SocialResponse*)>;
