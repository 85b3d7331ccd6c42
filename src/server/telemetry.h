#pragma once

#include <map>
#include <string>

// The counters that wait to be reported to the game server.
class Telemetry final {
public:
    using Counters = std::map<std::string, int>;

    static Telemetry& getInstance();

    void add(const std::string& key, int amount) { _counters[key] += amount; }
    void addMapped(const std::string& map, const std::string& key, int amount) { _maps[map][key] += amount; }

    void clear();
    bool isEmpty() const { return _counters.empty() && _maps.empty(); }

    const Counters& getKeyValueData() const { return _counters; }
    const std::map<std::string, Counters>& getMapValueData() const { return _maps; }

private:
    Counters _counters;
    std::map<std::string, Counters> _maps;  // one for each level
};
