#pragma once

#include "platform/event.h"
#include "platform/xml.h"

#include <vector>

// What a try costs. Energy comes back with time, also while the game is closed, up to a
// cap; what is bought or found may pass it. The numbers are in data/energy.xml, the energy
// itself is a part of the player's progress.
class EnergySystem final : public EventDispatcher {
public:
    static constexpr const char* EVENT_ENERGY_CHANGE = "energy_change";
    // The countdown has moved on: about once a second, outside of levels.
    static constexpr const char* EVENT_ENERGY_TIME_UPDATE = "energy_time_update";

    EnergySystem() = default;
    // For another sign-in: that of the same player goes on with his visit.
    explicit EnergySystem(const EnergySystem* before);
    void forgetVisit() { _isSameVisit = false; }  // it was another player's

    void loadEnergyData(const Xml& document);
    // Once the progress is there: gives what came back since the last play.
    void start();
    void update(double milliseconds, bool isOutOfPlay);
    // The player is here again: after a start, or after a night in which the game stayed open.
    void beginVisit();
    // When he was here before that, which may have set the saved time anew. What has come since then is news.
    static double lastVisit();

    void addEnergy(int amount);         // up to the cap
    void buyEnergy(int amount);         // also above it; saving is the caller's
    bool removeEnergy(int amount = 1);  // false, and the popup that sells some, when there is too little

    int getEnergy() const;
    bool isBelowCap() const { return getEnergy() < _energyCap; }
    double getSecondsUntilNewEnergy() const;

    // The trade of hearts for energy.
    int heartCost() const { return _monetizationHeartCost; }
    int energyAmount() const { return _monetizationEnergyAmount; }

private:
    struct EnergyEntry {
        int mTimeMin;    // minutes since the last one
        int mNumEnergy;  // come back in them
    };
    const EnergyEntry* findClosestEntry(double minutes) const;
    double refillStep() const;  // milliseconds
    void stamp();
    void postponeReminders();
    void announceFull();

    int _energyCap = 0;
    std::vector<EnergyEntry> _energyTable;  // by rising minutes
    int _monetizationHeartCost = 0;
    int _monetizationEnergyAmount = 0;

    bool _isStarted = false;
    bool _isSameVisit = false;
    double _lastVisit = -1, _stamped = -1;  // the saved time as this visit found it, and set it
    double _energyRewardTimeMs = 0;         // gathered for the next energy
    double _energyClockUpdateTimeMs = 0;    // since the countdown moved
};
