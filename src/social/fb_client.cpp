/*
 * Keeps the player's session at the social network and turns replies into the current player and
 * the list of friends. A login that succeeds leads to open, which asks for both at once, and each
 * answer sends its own event. The callbacks of a login hang on the object in _login: replacing it
 * or letting it go silences them. Sharing and posting need a login and pay no heed to the answer.
 */
#include "social/fb_client.h"

#include "engine/settings.h"
#include "platform/http.h"
#include "social/from_friends.h"
#include "social/open_graph_library.h"
#include "social/post_data.h"
#include "social/social_network.h"

#include <nlohmann/json.hpp>

using nlohmann::json;

namespace {

void ignore(const json*, const std::string&) {}

}  // namespace

void FBClient::init(Done done) {
    const std::string player = Settings::text("socialPlayer");
    if (player.empty()) return done(false);
    login(player, [done = std::move(done)](const SocialResponse* response) { done(response->success); });
}

void FBClient::login(const std::string& user, SocialCallback callback) {
    // Replaced before the request goes out, so that an earlier login still under way can't answer
    // after this one has begun.
    _login = make<Object>();
    FBSite::login(user,
                  whileAlive(_login.get(), [this, callback](const FBSession* session, const std::string& error) {
                      // Opened before the callback runs, so that the caller already finds
                      // isLoggedIn true.
                      if (session) open(*session);
                      const SocialResponse response = {.success = session != nullptr, .error = error};
                      // The response lives only as long as this call; a callback that needs it
                      // later must copy it.
                      callback(&response);
                  }));
}

// Both answers come when they like; each tells of itself, also when there was none.
void FBClient::open(const FBSession& session) {
    _session = session;
    // With somebody logged in already, the new session is taken over, but player and friends
    // aren't asked for again. cancelLogin clears the flag and so lets the next login ask.
    if (std::exchange(_loggedIn, true)) return;
    FBSite::ask(_session, "/me", {},
                whileAlive(_login.get(), [this](const json* reply, const std::string&) { onPlayer(reply); }));
    FBSite::ask(_session, "/me/friends", {{"fields", "first_name,name,installed"}},
                whileAlive(_login.get(), [this](const json* reply, const std::string&) { onFriends(reply); }));
}

void FBClient::onPlayer(const json* reply) {
    // Anything but an object with an id leaves the current player as before.
    const Ref<User> player = reply && reply->is_object() ? createUser(*reply, true) : nullptr;
    if (player && !player->id.empty()) _currentPlayer = player;
    dispatchEvent(EVENT_GET_PLAYER);
}

void FBClient::onFriends(const json* reply) {
    if (reply) {
        // The list may stand by itself or under "data".
        const json& list = reply->is_object() && reply->contains("data") ? (*reply)["data"] : *reply;
        // Starts an empty list. Without a reply the old friends stay, but a reply that holds no
        // list leaves none.
        Users& friends = _friends.emplace();
        // A loop over an object would go through its members, so anything but an array counts as
        // empty.
        for (const json& person : list.is_array() ? list : json::array()) {
            if (!person.is_object()) continue;
            const auto installed = person.find("installed");
            // Only a JSON true counts as playing; a missing field or the text "true" doesn't.
            friends.push_back(createUser(person, installed != person.end() && *installed == true));
        }
    }
    dispatchEvent(EVENT_GET_FRIENDS);
}

Ref<User> FBClient::createUser(const json& person, bool plays) const {
    UserData data;
    // Every field is kept, those that aren't text as empty text. Fields with "name" in their name,
    // "first_name" among them, go through cutName.
    for (const auto& [name, value] : person.items()) {
        const std::string text = value.is_string() ? value.get<std::string>() : "";
        data.set(name, name.find("name") == name.npos ? text : FromFriends::cutName(text));
    }
    const auto user = make<User>(User::FACEBOOK, data.get("id"), data.get("name"), plays);
    user->isInDB = true;
    user->pictureUrl = FBSite::pictureAddress(user->id);
    user->data = std::move(data);
    return user;
}

// Letting go of the object silences answers still under way. The session itself stays; resetClient
// is what empties it.
void FBClient::cancelLogin() {
    _login = nullptr;
    _loggedIn = false;
}

void FBClient::logout() {
    if (!isLoggedIn()) return;
    FBSite::openLogoutPage(_session);
    FBSite::ask(_session, "/logout", {}, ignore);
    Settings::set("socialPlayer", "");  // who comes next chooses anew
    cancelLogin();
}

// Until a login has brought a signed request, the base class gives its own.
std::string FBClient::signedRequest() const {
    return _session.signedRequest.empty() ? SocialClient::signedRequest() : _session.signedRequest;
}

void FBClient::resetClient() {
    SocialClient::resetClient();
    _session = {};
    cancelLogin();
}

void FBClient::share(const std::string& postId, const Tags& tags, const std::string& target) {
    const PostData* post = SocialNetwork::getPostDataById(postId);
    if (!post || !isLoggedIn()) return;
    // The target becomes one part of the path, so it is encoded.
    FBSite::send(_session, "/" + Http::encode(target) + "/feed", post->toFBPost(tags), ignore);
}

void FBClient::postOpenGraph(const std::string& objectName, const std::string& action) {
    const std::string type = OpenGraphLibrary::getObjectType(objectName);
    if (type.empty() || !isLoggedIn()) return;
    // With the application id 12, the type "badge" and the name "gold", the address ends in
    // "html/opengraph/12_badge_gold_en.html".
    const std::string page = Settings::text("staticContent") + "html/opengraph/" +
                             Settings::text("socialApplicationId") + "_" + type + "_" + objectName +
                             "_en.html";
    FBSite::send(_session, "/me/" + OpenGraphLibrary::nameSpace() + ":" + action, {{type, page}}, ignore);
}

void FBClient::addRequest(SocialCallback callback, const std::string& requestId,
                          const std::vector<std::string>&, const Tags&) {
    // An unknown request, or one made without a login, gets no callback at all, so callers mustn't
    // wait for it.
    if (!SocialNetwork::getRequestDataById(requestId) || !isLoggedIn() || !callback) return;
    const SocialResponse response = {.isMobile = true};
    callback(&response);
}
