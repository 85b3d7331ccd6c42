#pragma once

#include "social/fb_site.h"
#include "social/social_client.h"

// The player at the social network. As soon as somebody is logged in, it asks who that is
// and who the friends are.
class FBClient final : public SocialClient {
public:
    using Done = std::function<void(bool isLoggedIn)>;

    // Takes up the login that the settings keep ("socialPlayer"), if there is one.
    void init(Done done);

    // As the one who was chosen. The answer has an error text only when that was the end of it.
    void login(const std::string& user, SocialCallback callback);
    // Until somebody logs in again the game does without the network. A login that is under way ends
    // without an answer.
    void cancelLogin();
    // The site may be out of reach, or have forgotten the login: here it ends all the same.
    void logout();

    bool isLoggedIn() const override { return _loggedIn; }
    std::string signedRequest() const override;
    void resetClient() override;

    void share(const std::string& postId, const Tags& tags, const std::string& target) override;
    void postOpenGraph(const std::string& objectName, const std::string& action) override;
    // The game's own server carries what is asked for, so the answer is there at once.
    void addRequest(SocialCallback callback, const std::string& requestId,
                    const std::vector<std::string>& ids, const Tags& tags) override;

private:
    void open(const FBSession& session);
    void onPlayer(const nlohmann::json* reply);
    void onFriends(const nlohmann::json* reply);
    Ref<User> createUser(const nlohmann::json& person, bool plays) const;

    FBSession _session;
    Ref<Object> _login;  // the last one; answers to one before it mean nothing
};
