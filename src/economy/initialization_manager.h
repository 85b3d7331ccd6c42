#pragma once

#include "platform/object.h"
#include "platform/xml.h"

#include <string>
#include <vector>

// One thing that a new player starts with.
struct InitialData {
    std::string name;
    int amount = 0;
};

// How many charges of each ability a new player starts with (data/initialData.xml).
class InitializationManager final : public Object {
public:
    static constexpr const char* INIT_POWERUP_TRAJECTORY = "TRAJECTORY";
    static constexpr const char* INIT_POWERUP_MAGNET = "MAGNET";
    static constexpr const char* INIT_POWERUP_BREAK = "BREAK";
    static constexpr const char* INIT_POWERUP_STOP = "STOP";
    static constexpr const char* INIT_POWERUP_SUPERCLEAN = "SUPERCLEAN";
    static constexpr const char* INIT_POWERUP_SKIP = "SKIP";

    void initialize(const Xml& document);
    // The first entry of that name, or null.
    const InitialData* getPowerUpData(const std::string& name) const;

private:
    std::vector<InitialData> _powerUps;
};
