#pragma once

#include <map>
#include <nlohmann/json.hpp>
#include <string>

namespace StandIn {

// Speaks as the social network does: who somebody is, whom they know, what is on their wall.
// Everybody knows everybody, and logs in by a click on their own name.
class SocialSite {
public:
    using json = nlohmann::json;

    // "people" by id, and all "posts".
    explicit SocialSite(json& state) : _state(state) {}

    struct Call {
        std::string method;
        std::string path;
        std::map<std::string, std::string> parameters;
    };
    struct Reply {
        std::string body;
        int status = 200;
        std::string type = "application/json";
    };
    Reply answer(const Call& call);

    struct Login {
        std::string user;
        std::string signedRequest;  // what the game server is to believe
    };
    // Gives the access token; who is logged in is forgotten when the program ends.
    std::string login(const std::string& userId);
    const Login& loginOf(const std::string& token) const { return _logins.at(token); }
    bool isSigned(const std::string& userId, const std::string& signedRequest) const;

private:
    std::string find(std::string user) const;
    Reply friendsOf(const std::string& userId) const;

    json& _state;
    std::map<std::string, Login> _logins;  // by access token
};

// A face of its own for each id: a PNG.
std::string portrait(const std::string& userId);

}  // namespace StandIn
