#pragma once

#include "platform/random.h"
#include "stand_in/stand_in.h"

namespace StandIn {

// The line between the game of this process and the town, as somebody on a train has it: good for a while,
// then slow, then some packets come to harm, then it is gone. All by the game's clock, and the same again for
// the same seed.
class BadLine final {
public:
    BadLine(Network& town, uint32_t seed);
    ~BadLine() { Network::uninstall(); }
    BadLine(const BadLine&) = delete;

private:
    Http::Reply carry(const Http::Request& request);
    void change();

    Network& _town;
    Random _random;
    double _until = 0;           // milliseconds: then it changes
    double _longest = 0;         // that an answer takes
    int _harmed = 0;             // of a hundred packets
    Fault _fault = Fault::None;  // that comes to them
    bool _isGone = false;
};

}  // namespace StandIn
