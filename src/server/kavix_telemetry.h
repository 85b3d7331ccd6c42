#pragma once

#include "server/air_tuv.h"

// Reports to the publisher that the game was installed, opened and understood. Once a run it
// says who plays and learns the publisher's own number for him.
class KavixTelemetry final {
public:
    static constexpr int SOCIAL_NET_FB = 1;  // who is logged in to the social network
    static constexpr int SOCIAL_NET_ANON = 24;
    static constexpr const char* TRACK_INSTALL_CHANNEL = "direct";

    explicit KavixTelemetry(std::string applicationId, AirTuv services = AirTuv())
        : _applicationId(std::move(applicationId)), _services(std::move(services)) {}

    // Only the first call does anything.
    void sessionInit(int socialNetwork, std::function<void()> afterSetup);

    // These wait for the publisher's number; without it nothing is sent.
    void track_visit() const;
    void track_install(const std::string& channel) const;

    void installTracker_firstLaunch() const;
    void installTracker_FTUECompleted() const;  // the player knows how the game works

    AirTuv& services() { return _services; }

private:
    void onSetup(const std::string& reply, const std::function<void()>& afterSetup);

    const std::string _applicationId;
    AirTuv _services;
    int _socialNetwork = 0;
    bool _isInitialized = false;
    bool _isTrackingReady = false;
    int64_t _wem = -1;  // the publisher's number
};
