#pragma once

#include <string>

// Adds to the counters that the server client reports.
class TelemetryTransfer final {
public:
    static TelemetryTransfer& getInstance();

    void addTelemetry(const std::string& name, int amount);
    void addTelemetryWithMap(const std::string& map, const std::string& key, int amount);
};
