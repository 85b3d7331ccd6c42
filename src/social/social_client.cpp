#include "social/social_client.h"

User* SocialClient::getFriendWithID(const std::string& id) const {
    if (!_friends) return nullptr;
    const auto found = std::ranges::find(*_friends, id, [](const Ref<User>& user) { return user->id; });
    return found == _friends->end() ? nullptr : found->get();
}

void SocialClient::resetClient() {
    _currentPlayer = nullptr;
    _friends.reset();
}

void SocialClient::share(const std::string&, const Tags&, const std::string&) {}

void SocialClient::postOpenGraph(const std::string&, const std::string&) {}

void SocialClient::addRequest(SocialCallback callback, const std::string&, const std::vector<std::string>&,
                              const Tags&) {
    if (callback) callback(nullptr);
}

void SocialClient::removeRequest(const std::string&) {}

void SocialClient::rewardClaimed(bool) {}
