#pragma once

#include "platform/event.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

// Knows whether the internet can be reached: it asks a few web addresses now and
// then, and tells each time one of them comes or goes.
class NetworkManager final : public EventDispatcher {
public:
    static constexpr const char* NETWORK_MANAGER_READY = "ready";  // once: enough is known to go on
    static constexpr const char* NETWORK_CONNECTION_LOST = "connection_lost";
    static constexpr const char* NETWORK_CONNECTION_GAINED = "connection_gained";

    // Those of the settings.
    NetworkManager();
    explicit NetworkManager(std::vector<std::string> addresses);

    void start();

    // Asks now, for who can't wait until the next question.
    void check(std::function<void(bool isAvailable)> done);

    bool isReady() const { return _reports >= _services.size(); }
    // One address is enough.
    bool networkAvailable() const;
    bool facebookAvailable() const { return networkAvailable(); }

private:
    struct Service {
        std::string address;
        std::optional<bool> available;  // nothing before its first report
    };

    void ask(size_t service);
    void report(size_t service, bool available);

    std::vector<Service> _services;
    size_t _reports = 0;  // until it is ready
};
