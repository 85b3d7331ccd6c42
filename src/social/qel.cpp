#include "social/qel.h"

#include "engine/loc_manager.h"

Qel::Qel(Page page) : _page(std::move(page)) {
    call("addEventListeners", Json::array());
}

void Qel::api(const std::string& method, const Json& parameters, Callback callback) {
    call("api", {remember(std::move(callback), false), method, parameters});
}

void Qel::ui(const std::string& method, const Json& parameters, Callback callback) {
    call("ui", {remember(std::move(callback), false), method, parameters});
}

void Qel::subscribe(const std::string& event, Callback callback) {
    call("subscribe", {remember(std::move(callback), true), event});
}

void Qel::rewardClaimed(bool isGranted) {
    const LocManager& texts = LocManager::getInstance();
    call("streamClickCallback", {isGranted, texts.getStringByID("QelDailyHeartLimitReached"),
                                 texts.getStringByID("QelHeartCollected")});
}

std::string Qel::signedRequest() const {
    const Json response = Json::parse(call("getAuthResponse", Json::array()), nullptr, false);
    return response.is_object() ? response.value("signedRequest", "") : "";
}

void Qel::onPageCall(const std::string& function, const Json& arguments) {
    static const std::map<std::string, void (QelApp::*)()> appEvents = {
        {"onSleep", &QelApp::onSleep},
        {"onWake", &QelApp::onWake},
        {"onDialogOpen", &QelApp::onDialogOpen},
        {"onDialogClose", &QelApp::onDialogClose}};
    if (const auto event = appEvents.find(function); event != appEvents.end()) {
        if (_app) (_app->*event->second)();
        return;
    }
    const auto request = _requests.find(arguments.at(0).get<unsigned>());
    const bool isEvent = function == "onEventsSubscribed";
    if (request == _requests.end() || request->second.isLasting != isEvent) return;
    const Callback callback = request->second.callback;
    if (!isEvent) _requests.erase(request);
    if (callback) callback(arguments.at(1));
}

// The smallest number that is free.
unsigned Qel::remember(Callback callback, bool isLasting) {
    unsigned number = 0;
    while (_requests.contains(number)) ++number;
    _requests[number] = {std::move(callback), isLasting};
    return number;
}

std::string Qel::call(const std::string& function, const Json& arguments) const {
    return _page ? _page(function, arguments) : "";
}
