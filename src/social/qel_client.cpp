#include "social/qel_client.h"

#include "engine/loc_manager.h"
#include "engine/settings.h"
#include "social/social_network.h"

using nlohmann::json;

namespace {

constexpr const char* WEM = "wem";

const json& objectOrNothing(const json& value) {
    static const json nothing = json::object();
    return value.is_object() ? value : nothing;
}

std::string text(const json& object, const char* name) {
    const auto found = object.find(name);
    return found != object.end() && found->is_string() ? found->get<std::string>() : "";
}

SocialResponse responseOf(const json& answer) {
    if (!answer.is_null() && !(answer.is_object() && answer.contains("error"))) return {.success = true};
    SocialResponse response;
    if (answer.is_object() && answer["error"].is_object()) {
        response.error = text(answer["error"], "message");
        response.errorType = text(answer["error"], "type");
    }
    return response;
}

Ref<User> createUser(const json& person) {
    const auto plays = person.find("isAppUser");
    const auto user = make<User>(User::KAVIX, "", text(person, "firstName") + " " + text(person, "lastName"),
                                 plays != person.end() && *plays == true);
    for (const auto& [name, value] : person.items()) {
        if (value.is_string()) user->data.set(name, value.get<std::string>());
    }
    user->pictureUrl = text(person, "picSquare");
    user->isInDB = true;
    return user;
}

SocialClient::Users createUsers(const json& people) {
    SocialClient::Users users;
    for (const json& person : people.is_array() ? people : json::array()) {
        if (person.is_object()) users.push_back(createUser(person));
    }
    return users;
}

}  // namespace

QelClient::QelClient(Qel& page) : _page(page) {
    _loggedIn = true;
    _page.api("users.get", json::object(),
              whileAlive(this, [this](const json& answer) { onPlayer(answer); }));
    _page.api("friends.get", nullptr, whileAlive(this, [this](const json& answer) { onFriends(answer); }));
    _page.subscribe("streamClick", whileAlive(this, [this](const json& answer) {
                        if (responseOf(answer).success) dispatchEvent(EVENT_SUBSCRIBED);
                    }));
    _signedRequest = _page.signedRequest();
}

// What can't be fetched stays as it was; the event comes all the same.
void QelClient::onPlayer(const json& answer) {
    const Users users = responseOf(answer).success ? createUsers(answer) : Users();
    if (users.empty()) return dispatchEvent(EVENT_GET_PLAYER);
    mapIds({users.back()}, [this, player = users.back()] {
        if (!player->id.empty()) _currentPlayer = player;
        dispatchEvent(EVENT_GET_PLAYER);
    });
}

void QelClient::onFriends(const json& answer) {
    if (!responseOf(answer).success) return dispatchEvent(EVENT_GET_FRIENDS);
    const Users users = createUsers(answer);
    mapIds(users, [this, users] {
        _friends = users;
        dispatchEvent(EVENT_GET_FRIENDS);
    });
}

void QelClient::mapIds(Users users, std::function<void()> done) {
    json wems = json::array();
    for (const Ref<User>& user : users) wems.push_back(user->data.get(WEM));
    _page.api("wems.map", {{"uids", wems}, {"fromNetwork", "Kavix"}},
              whileAlive(this, [users = std::move(users), done = std::move(done)](const json& answer) {
                  for (const auto& [wem, ids] : objectOrNothing(answer).items()) {
                      if (!ids.is_object()) continue;
                      for (const Ref<User>& user : users) {
                          if (user->data.get(WEM) == text(ids, "kavix")) user->id = text(ids, "facebook");
                      }
                  }
                  done();
              }));
}

std::string QelClient::getFriendWem(const std::string& friendId) const {
    const User* user = getFriendWithID(friendId);
    return user ? user->data.get(WEM) : "";
}

std::string QelClient::getFacebookId(const std::string& wem) const {
    for (const Ref<User>& user : _friends.value_or(Users())) {
        if (user->data.get(WEM) == wem) return user->id;
    }
    return "";
}

void QelClient::share(const std::string& postId, const Tags& tags, const std::string& target) {
    const PostData* post = SocialNetwork::getPostDataById(postId);
    const bool isOwnWall = target == "me" || (_currentPlayer && target == _currentPlayer->id);
    if (!post || !isOwnWall || !_currentPlayer) return;
    const PostData::Fields fields = post->toFBPost(tags);
    _page.ui("stream",
             {{"message", fields.at("description")},
              {"image", fields.at("picture")},
              {"title", fields.at("name")},
              {"action", post->actionLabel()},
              {"target", _currentPlayer->data.get(WEM)},
              {"href", fields.at("link")},
              {"source", fields.at("source")}},
             {});
}

void QelClient::addRequest(SocialCallback callback, const std::string& requestId,
                           const std::vector<std::string>& ids, const Tags& tags) {
    const RequestData* request = SocialNetwork::getRequestDataById(requestId);
    if (!request) return;
    json wems = json::array();
    for (const std::string& id : ids) wems.push_back(getFriendWem(id));
    const LocManager& texts = LocManager::getInstance();
    _page.ui("requests",
             {{"message", request->message(tags)},
              {"wems", wems},
              {"title", request->title(tags)},
              {"type", texts.getStringByID("gift")},
              {"image", Settings::text("staticContent") + "fbicons/request.png"},
              {"prompt", texts.getStringByID("the prompt")},
              {"excludeList", json::array()},
              {"maxRecipients", SocialNetwork::MAX_INVITES}},
             [this, alive = Ref(this), callback = std::move(callback)](const json& answer) {
                 SocialResponse response = responseOf(answer);
                 for (const auto& [wem, id] : objectOrNothing(answer).items()) {
                     if (!response.success) break;
                     response.to.push_back(getFacebookId(wem));
                     if (id.is_string()) response.request = id.get<std::string>();
                 }
                 if (callback) callback(&response);
             });
}

void QelClient::purchase(SocialCallback callback, const std::string& itemCode, int quantity) {
    _page.ui("pay", {{"itemCode", itemCode}, {"quantity", quantity}},
             [callback = std::move(callback)](const json& answer) {
                 const SocialResponse response = responseOf(answer);
                 if (callback) callback(&response);
             });
}
