#pragma once

#include <nlohmann/json.hpp>
#include <string>
#include <vector>

namespace StandIn {

// A level that somebody there has built.
struct TownLevel {
    std::string name;
    std::string document;
};

// The people of a fresh stand-in: 121 who all know one another, 41 of them players with scores,
// levels, hearts and ratings, and for every player a present, a challenge and a call for help
// that wait. Ana Lopez is the first.
nlohmann::json newTown(const std::vector<TownLevel>& levels, int64_t now);

}  // namespace StandIn
