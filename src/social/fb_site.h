#pragma once

#include "platform/object.h"

#include <functional>
#include <map>
#include <nlohmann/json_fwd.hpp>
#include <string>

// Somebody's login at the social network.
struct FBSession {
    std::string uid;
    std::string accessToken;
    std::string signedRequest;  // what the game server believes
};

// The social network's web site. Its address is a setting; without one every question
// ends as if there were no network. Answers come in a later turn of the loop.
namespace FBSite {

using Parameters = std::map<std::string, std::string>;

// The reply, or null and a reason that may be empty.
using Answer = std::function<void(const nlohmann::json* reply, const std::string& error)>;

// Asks for a path, or sends to it, as the one who is logged in.
void ask(const FBSession& session, const std::string& path, Parameters parameters, Answer answer);
void send(const FBSession& session, const std::string& path, Parameters parameters, Answer answer);

// Who may log in here, by id; and one of them does.
void askForNames(std::function<void(const std::map<std::string, std::string>& names)> answer);
using LoggedIn = std::function<void(const FBSession* session, const std::string& error)>;
void login(const std::string& user, LoggedIn answer);
// Ends the login in the browser of the device, too, which would log the next player in by itself.
void openLogoutPage(const FBSession& session);

std::string pictureAddress(const std::string& userId);

}  // namespace FBSite
