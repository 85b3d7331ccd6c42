/*
 * Answers web calls in the manner of a social network, out of a JSON state that it holds by
 * reference and its owner keeps. A call to /login turns a name into a person through find, and
 * login then opens an entry in _logins under a fresh access token. Wall posts, friends, /me and
 * /logout need that token; the login pages and portraits do not. Posts go into the shared state,
 * while logins stay in this object, where isSigned looks up what a player shows as proof.
 */
#include "stand_in/social_site.h"

#include "platform/lower_case.h"

#include <algorithm>
#include <random>

namespace StandIn {

using nlohmann::json;

namespace {

SocialSite::Reply refused(int status, const std::string& reason) {
    return {json{{"error", {{"message", reason}, {"type", "OAuthException"}}}}.dump(), status};
}

// Eight random numbers written one after another in decimal, so the length varies from call to
// call.
std::string secret() {
    std::random_device random;
    std::string text;
    for (int i = 0; i < 8; ++i) text += std::to_string(random());
    return text;
}

}  // namespace

SocialSite::Reply SocialSite::answer(const Call& call) {
    if (call.path == "/login" && call.method == "GET") {
        json names = json::array();
        for (const auto& [id, person] : _state["people"].items()) {
            if (person["installed"]) names.push_back({{"id", id}, {"name", person["name"]}});
        }
        return {names.dump()};
    }
    const auto parameter = [&call](const char* name) {
        const auto found = call.parameters.find(name);
        // A missing parameter reads as an empty one, so callers need no second check.
        return found == call.parameters.end() ? "" : found->second;
    };
    if (call.path == "/login") {
        const std::string id = find(parameter("user"));
        if (id.empty()) return refused(404, "Nobody is called that");
        const std::string token = login(id);
        return {json{{"accessToken", token}, {"signedRequest", loginOf(token).signedRequest}, {"uid", id}}
                    .dump()};
    }
    if (call.path == "/logout.php")
        return {"Good bye!", 200, "text/plain"};  // the browser's login, not the game's
    // "/100001/picture" gives "100001": the text between the first slash and the next.
    if (call.path.ends_with("/picture")) {
        return {portrait(call.path.substr(1, call.path.find('/', 1) - 1)), 200, "image/png"};
    }

    const auto login = _logins.find(parameter("access_token"));
    if (login == _logins.end()) return refused(401, "An access token is needed");
    const std::string id = login->second.user;
    // This comes before the pages below, so a POST with a valid token is kept as a post whatever
    // its path.
    if (call.method == "POST") {
        json post = {{"from", id}, {"path", call.path}};
        for (const auto& [name, text] : call.parameters) {
            if (name != "access_token") post[name] = text;
        }
        _state["posts"].push_back(std::move(post));
        // The number of posts after adding this one, so the first post has the id "1".
        return {json{{"id", std::to_string(_state["posts"].size())}}.dump()};
    }
    if (call.path == "/me/friends") return friendsOf(id);
    if (call.path == "/me") return {json{{"id", id}, {"name", _state["people"][id]["name"]}}.dump()};
    if (call.path == "/logout") {
        _logins.erase(login);
        return {"{}"};
    }
    return refused(404, "There is no such page");
}

// By the id or the first name, in any case.
std::string SocialSite::find(std::string user) const {
    if (_state["people"].contains(user)) return user;
    // People come in the order of their ids and the first match wins: in a new town "ana" fits
    // 100001, 100042 and 100083, and gives 100001.
    for (const auto& [id, person] : _state["people"].items()) {
        const std::string name = person["name"];
        if (lowerCase(name.substr(0, name.find(' '))) == lowerCase(user)) return id;
    }
    return "";
}

SocialSite::Reply SocialSite::friendsOf(const std::string& userId) const {
    json friends = json::array();
    for (const auto& [id, person] : _state["people"].items()) {
        if (id == userId) continue;
        json entry = {{"id", id}, {"name", person["name"]}};
        if (person["installed"]) entry["installed"] = true;
        friends.push_back(std::move(entry));
    }
    return {json{{"data", std::move(friends)}}.dump()};
}

// An earlier login of the same person stays open beside the new one.
std::string SocialSite::login(const std::string& userId) {
    const std::string token = secret();
    _logins[token] = {userId, secret()};
    return token;
}

bool SocialSite::isSigned(const std::string& userId, const std::string& signedRequest) const {
    // The map is ordered by token, so this walks through all logins. Once /logout has erased an
    // entry, its signed request no longer counts.
    return std::ranges::any_of(_logins, [&](const auto& entry) {
        return entry.second.user == userId && entry.second.signedRequest == signedRequest;
    });
}

}  // namespace StandIn
