#pragma once

#include "social/qel.h"
#include "social/social_client.h"

// The player on the publisher's web platform, who is logged in from the start. People have
// two ids there: the platform's own ("wem") and that of the social network, by which the
// game knows them.
class QelClient final : public SocialClient {
public:
    explicit QelClient(Qel& page);

    std::string signedRequest() const override { return _signedRequest; }
    std::string getFriendWem(const std::string& friendId) const;
    std::string getFacebookId(const std::string& wem) const;

    void share(const std::string& postId, const Tags& tags,
               const std::string& target) override;  // own wall only
    void addRequest(SocialCallback callback, const std::string& requestId,
                    const std::vector<std::string>& ids, const Tags& tags) override;
    void purchase(SocialCallback callback, const std::string& itemCode, int quantity);
    void rewardClaimed(bool granted) override { _page.rewardClaimed(granted); }

private:
    using Json = Qel::Json;

    void onPlayer(const Json& answer);
    void onFriends(const Json& answer);
    void mapIds(Users users, std::function<void()> done);

    Qel& _page;
    std::string _signedRequest;
};
