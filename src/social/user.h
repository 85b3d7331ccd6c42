#pragma once

#include "platform/object.h"

#include <map>
#include <string>

// Whatever else a social network tells about somebody, by the network's own names.
class UserData final {
public:
    // Empty for a name that isn't there.
    std::string get(const std::string& name) const;
    void set(const std::string& name, const std::string& value) { _values[name] = value; }

private:
    std::map<std::string, std::string> _values;
};

// Somebody in a social network: the player or a friend. Everybody shares one record of
// each, for as long as a list of friends lasts.
class User final : public Object {
public:
    static constexpr unsigned FACEBOOK = 1;
    static constexpr unsigned KAVIX = 2;

    User(unsigned userNetwork, std::string userId, std::string userName, bool plays = false)
        : network(userNetwork), isPlayer(plays), name(std::move(userName)), id(std::move(userId)) {}

    std::string firstName() const { return name.substr(0, name.find(' ')); }
    // Names by their letters, whatever their case: below 0 when this one comes first.
    int compareName(const User& other) const;

    const unsigned network;
    const bool isPlayer;  // has the game
    const std::string name;
    std::string id;  // how the whole game names a friend
    std::string pictureUrl;
    bool isInDB = false;           // came from a network
    std::string sessionTimestamp;  // when the player last asked this friend to build a level
    UserData data;
};
