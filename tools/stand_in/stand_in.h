#pragma once

#include "platform/http.h"
#include "stand_in/game_server.h"
#include "stand_in/social_site.h"
#include "stand_in/town.h"

namespace StandIn {

// "name=value&name=value", as addresses and forms have it.
void readForm(const std::string& form, std::map<std::string, std::string>& parameters);

// Everything that the game reaches over the network: the game server, the social network and
// the store of shared levels, all on one address.
class Network {
public:
    // The state is a town, or what an earlier run has left of one.
    explicit Network(nlohmann::json state);

    struct Reply {
        SocialSite::Reply answer;
        bool isLate = false;
        bool isLost = false;  // there is no answer at all
    };
    // A target is a path with its query.
    Reply answer(const std::string& method, const std::string& target, const std::string& body);
    Reply answer(const Http::Request& request);

    // Answers the game of this process in the network's place, but for addresses that hold a broken part.
    void install(const std::string& broken = "");
    static void uninstall() { Http::setServer(nullptr); }

    nlohmann::json state;
    SocialSite social{state};
    GameServer game;
    // What happens to a packet for the game server.
    std::function<Fault(const std::string& packet)> faultOf = [](const std::string&) { return Fault::None; };

private:
    SocialSite::Reply storedLevel(const std::string& path);
};

}  // namespace StandIn
