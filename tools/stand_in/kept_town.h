#pragma once

#include "player/amounts.h"
#include "stand_in/stand_in.h"

namespace StandIn {

// The town for who plays in it: with shops, helpful neighbours, and a file in which it goes on from one run
// to the next.
class KeptTown final : public Network {
public:
    explicit KeptTown(std::string file);
    void keep() const;
    // Of what the game server holds of a player: all amounts, and the scores.
    void readProgress(const std::string& player, Progress& progress) const;

private:
    const std::string _file;  // none: it is forgotten
};

}  // namespace StandIn
