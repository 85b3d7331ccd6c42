#pragma once

#include "social/qel_app.h"

#include <functional>
#include <map>
#include <nlohmann/json.hpp>
#include <string>

// The web page of the publisher's platform, when the game runs inside one. Calls go out
// with a number and are answered by it; events keep theirs and come again and again.
//
// All texts travel as arguments, never as parts of a script.
class Qel final {
public:
    using Json = nlohmann::json;
    // Calls a function of the page's object "Qel" and gives what it returns.
    using Page = std::function<std::string(const std::string& function, const Json& arguments)>;
    using Callback = std::function<void(const Json& data)>;

    // Without a page nothing is ever answered.
    explicit Qel(Page page = {});

    void api(const std::string& method, const Json& parameters, Callback callback);
    void ui(const std::string& method, const Json& parameters, Callback callback);  // a dialog of the page
    void subscribe(const std::string& event, Callback callback);
    void rewardClaimed(bool isGranted);  // answers to the last click on one of the player's posts
    std::string signedRequest() const;   // of the social network's login that the page holds; or empty

    void registerQelApp(QelApp* app) { _app = app; }

    // The page calls the game.
    void onPageCall(const std::string& function, const Json& arguments);

private:
    struct Request {
        Callback callback;
        bool isLasting;
    };
    unsigned remember(Callback callback, bool isLasting);
    std::string call(const std::string& function, const Json& arguments) const;

    Page _page;
    QelApp* _app = nullptr;
    std::map<unsigned, Request> _requests;  // by number
};
