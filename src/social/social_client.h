#pragma once

#include "platform/event.h"
#include "social/social_response.h"

#include <map>

// What the game asks of a social network, whichever it is. Where a network doesn't offer
// something, nothing happens, or the callback gets nothing.
class SocialClient : public EventDispatcher {
public:
    // The player, or the friends, have been asked for: the answer is there, or there is none.
    static constexpr const char* EVENT_GET_PLAYER = "get_player";
    static constexpr const char* EVENT_GET_FRIENDS = "get_friends";
    static constexpr const char* EVENT_SUBSCRIBED = "event_subscribed";

    using Users = std::vector<Ref<User>>;
    using Tags = std::map<std::string, std::string>;  // values of a template's texts

    virtual bool isLoggedIn() const { return _loggedIn; }
    virtual std::string signedRequest() const { return "n/a"; }  // what the game server believes

    User* currentPlayer() const { return _currentPlayer.get(); }
    // Null until the list has come.
    const Users* friends() const { return _friends ? &*_friends : nullptr; }
    User* getFriendWithID(const std::string& id) const;

    // Forgets the player and the friends, for a new login.
    virtual void resetClient();

    // Posts a text on a wall, and an action about one of the game's things.
    virtual void share(const std::string& postId, const Tags& tags = {}, const std::string& target = "me");
    virtual void postOpenGraph(const std::string& objectName, const std::string& action);

    // Asks friends for something.
    virtual void addRequest(SocialCallback callback, const std::string& requestId,
                            const std::vector<std::string>& ids, const Tags& tags = {});
    virtual void removeRequest(const std::string& requestId);

    virtual void rewardClaimed(bool granted);

protected:
    bool _loggedIn = false;
    Ref<User> _currentPlayer;
    std::optional<Users> _friends;
};
