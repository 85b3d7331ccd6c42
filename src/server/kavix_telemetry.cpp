#include "server/kavix_telemetry.h"

#include "platform/json.h"

using nlohmann::json;

namespace {

constexpr const char* NO_OPTIONS = "{}";

int64_t numberOf(const json& wem) {
    return wem.is_string() ? std::stoll(wem.get<std::string>()) : wem.get<int64_t>();
}

}  // namespace

void KavixTelemetry::sessionInit(int socialNetwork, std::function<void()> afterSetup) {
    if (std::exchange(_isInitialized, true)) return;
    _socialNetwork = socialNetwork;
    _services.call(
        "track_setup", {_applicationId, std::to_string(socialNetwork)},
        [this, afterSetup = std::move(afterSetup)](const std::string& reply) { onSetup(reply, afterSetup); });
}

// A reply without the number throws: what depends on it is never reported.
void KavixTelemetry::onSetup(const std::string& reply, const std::function<void()>& afterSetup) {
    _wem = numberOf(parseJson(reply).at("data").at("wem"));
    _isTrackingReady = true;
    afterSetup();
}

void KavixTelemetry::track_visit() const {
    if (_isTrackingReady) _services.call("track_visit", {std::to_string(_wem), NO_OPTIONS});
}

void KavixTelemetry::track_install(const std::string& channel) const {
    if (_isTrackingReady) _services.call("track_install", {std::to_string(_wem), channel, NO_OPTIONS});
}

void KavixTelemetry::installTracker_firstLaunch() const {
    if (_isInitialized) _services.call("installtracker_sendAppFirstLaunchRequest", {_applicationId});
}

void KavixTelemetry::installTracker_FTUECompleted() const {
    if (!_isInitialized) return;
    _services.call("installtracker_sendFTUECompletedRequest",
                   {_applicationId, std::to_string(_socialNetwork), std::to_string(_wem)});
}
