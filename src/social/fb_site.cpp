/*
 * Talks to the social network over HTTP: ask sends a GET, send and login a POST, both with encoded
 * parameters. Replies to these pass through read, which gives the caller either the parsed JSON or
 * null with an error text that may be empty. The replies and sessions that answers point to live
 * only during the call, so what is needed later must be copied.
 */
#include "social/fb_site.h"

#include "engine/settings.h"
#include "platform/http.h"
#include "platform/json.h"

using nlohmann::json;

namespace {

std::string address(const std::string& path) {
    return Settings::text("socialNetwork") + path;
}

// Two parameters give "a=1&b=2". Names and values are encoded, so that an "&" inside a value
// doesn't split it.
std::string form(const FBSite::Parameters& parameters) {
    std::string text;
    for (const auto& [name, value] : parameters) {
        text += (text.empty() ? "" : "&") + Http::encode(name) + "=" + Http::encode(value);
    }
    return text;
}

// The network's own errors come as a reply of their own.
Files::Done read(FBSite::Answer answer) {
    return [answer = std::move(answer)](const Files::Result& result) {
        const json reply = parseJson(result.bytes);
        // A failed transfer is told with its own error, before it matters whether the bytes could
        // be read.
        if (!result.ok()) return answer(nullptr, result.error);
        if (reply.is_discarded()) return answer(nullptr, "the social network's answer can't be read");
        // Only an object can carry an error; for a list, the end stands for there being none.
        const auto error = reply.is_object() ? reply.find("error") : reply.end();
        if (error == reply.end()) return answer(&reply, "");
        // The type is checked first, because get throws on a message that isn't text. An error
        // without a readable message still gives null, with an empty text.
        const bool hasMessage =
            error->is_object() && error->contains("message") && (*error)["message"].is_string();
        answer(nullptr, hasMessage ? (*error)["message"].get<std::string>() : "");
    };
}

void get(const std::string& path, const FBSite::Parameters& parameters, FBSite::Answer answer) {
    Http::send({.address = address(path) + "?" + form(parameters)}, read(std::move(answer)));
}

void post(const std::string& path, const FBSite::Parameters& parameters, FBSite::Answer answer) {
    Http::send({.address = address(path),
                .isPost = true,
                .body = form(parameters),
                .headers = {{"Content-Type", "application/x-www-form-urlencoded"}}},
               read(std::move(answer)));
}

// A missing member and one that isn't text both give empty text, so callers need no checks of
// their own.
std::string text(const json& reply, const char* name) {
    const auto found = reply.find(name);
    return found != reply.end() && found->is_string() ? found->get<std::string>() : "";
}

}  // namespace

void FBSite::ask(const FBSession& session, const std::string& path, Parameters parameters, Answer answer) {
    // Set last, so the session's token takes the place of one that the caller may have put in.
    parameters["access_token"] = session.accessToken;
    get(path, parameters, std::move(answer));
}

void FBSite::send(const FBSession& session, const std::string& path, Parameters parameters, Answer answer) {
    parameters["access_token"] = session.accessToken;
    post(path, parameters, std::move(answer));
}

void FBSite::askForNames(std::function<void(const std::map<std::string, std::string>&)> answer) {
    get("/login", {}, [answer = std::move(answer)](const json* reply, const std::string&) {
        // Stays empty when the request fails or the reply isn't a list; the caller is answered
        // either way.
        std::map<std::string, std::string> names;
        if (reply && reply->is_array()) {
            for (const json& person : *reply) {
                if (person.is_object()) names[text(person, "id")] = text(person, "name");
            }
        }
        answer(names);
    });
}

void FBSite::login(const std::string& user, LoggedIn answer) {
    post("/login", {{"user", user}},
         [answer = std::move(answer)](const json* reply, const std::string& error) {
             if (!reply || !reply->is_object()) return answer(nullptr, error);
             // Filled by position, so the order must stay that of FBSession's members.
             const FBSession session = {text(*reply, "uid"), text(*reply, "accessToken"),
                                        text(*reply, "signedRequest")};
             // A reply without a token counts as no login. The error text is empty then, since
             // read gives one only together with null.
             session.accessToken.empty() ? answer(nullptr, error) : answer(&session, "");
         });
}

// In this order, which a map of parameters wouldn't keep. What the page answers changes nothing here.
void FBSite::openLogoutPage(const FBSession& session) {
    const std::string site = Settings::text("socialMobileSite");
    // Without a token there is no login that the page could end.
    if (site.empty() || session.accessToken.empty()) return;
    // The page to go to next is an address inside another, so it is encoded as a whole.
    Http::send({.address = site + "logout.php?confirm=1&next=" +
                           Http::encode(Settings::text("socialApplicationPage")) +
                           "&access_token=" + Http::encode(session.accessToken)},
               [](const Files::Result&) {});
}

// Only puts the address together; nothing is fetched here.
std::string FBSite::pictureAddress(const std::string& userId) {
    return address("/" + Http::encode(userId) + "/picture?type=square");
}
