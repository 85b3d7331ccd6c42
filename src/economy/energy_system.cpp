#include "economy/energy_system.h"

#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/notification_engine.h"
#include "platform/numbers.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "server/data_layer.h"

namespace {

constexpr double MINUTE = 60'000;  // milliseconds
constexpr double SECOND = 1000;

}  // namespace

EnergySystem::EnergySystem(const EnergySystem* before) {
    if (!before || !before->_isStarted) return;
    _isSameVisit = true;
    _lastVisit = before->_lastVisit;
}

void EnergySystem::loadEnergyData(const Xml& document) {
    _energyCap = Numbers::toInteger(document.attribute("max"));
    for (const Xml& entry : document.child("table").children("entry")) {
        _energyTable.push_back(
            {Numbers::toInteger(entry.attribute("minute")), Numbers::toInteger(entry.attribute("energy"))});
    }
    const Xml trade = document.child("monetization");
    _monetizationHeartCost = trade.integer("heartCost");
    _monetizationEnergyAmount = trade.integer("energyAmount");
}

void EnergySystem::start() {
    SavedGame& progress = SavedGame::getInstance();
    const double lastTime = progress.getLastTimePlayed();
    _isStarted = true;
    std::exchange(_isSameVisit, false) ? void(_stamped = lastTime) : beginVisit();
    if (lastTime == 0) {  // a new player
        progress.setEnergy(_energyCap);
        return stamp();
    }
    if (!isBelowCap()) return;
    // A clock that was set back gives nothing, but the time from here on counts.
    if (lastTime > GameClock::deviceNow()) return stamp();
    const double away = GameClock::deviceNow() - lastTime;
    _energyRewardTimeMs = away;
    if (const EnergyEntry* entry = findClosestEntry(away / MINUTE)) {
        progress.setEnergy(std::min(progress.getEnergy() + entry->mNumEnergy, _energyCap));
        stamp();
        _energyRewardTimeMs -= entry->mTimeMin * MINUTE;
    }
}

void EnergySystem::beginVisit() {
    _lastVisit = _stamped = SavedGame::getInstance().getLastTimePlayed();
    postponeReminders();
}

double EnergySystem::lastVisit() {
    const double saved = SavedGame::getInstance().getLastTimePlayed();
    const auto& energy = GombleEngine::sEnergySystem;
    return energy && energy->_stamped == saved ? energy->_lastVisit : saved;
}

void EnergySystem::update(double milliseconds, bool isOutOfPlay) {
    if (!_isStarted) return;  // the progress isn't there yet
    if (isBelowCap()) {
        _energyRewardTimeMs += milliseconds;
        _energyClockUpdateTimeMs += milliseconds;
        if (!_energyTable.empty() && _energyRewardTimeMs >= refillStep()) {
            // After a pause of the game it may be worth more than one step.
            const double minutes = std::exchange(_energyRewardTimeMs, 0) / MINUTE;
            if (const EnergyEntry* entry = findClosestEntry(minutes)) {
                addEnergy(entry->mNumEnergy);
                stamp();
                DataLayer::getInstance().save();
            }
        }
    } else {
        _energyRewardTimeMs = 0;
    }
    const bool isSecondOver = isOutOfPlay && _energyClockUpdateTimeMs > SECOND;
    const bool isFullNow = _energyClockUpdateTimeMs > 0 && !isBelowCap();
    if (!isSecondOver && !isFullNow) return;
    _energyClockUpdateTimeMs = 0;
    dispatchEvent(EVENT_ENERGY_TIME_UPDATE);
}

void EnergySystem::addEnergy(int amount) {
    const int energy = getEnergy();
    const int added = std::min(amount, _energyCap - energy);
    if (added <= 0) return;
    if (energy + added == _energyCap) {
        stamp();
        if (NotificationEngine* notifications = engine().EngineNotification()) {
            notifications->cancelNotification(NotificationEngine::NOTIF_ENERGY_FULL);
        }
    }
    SavedGame::getInstance().addEnergy(added);
    dispatchEvent(EVENT_ENERGY_CHANGE);
}

void EnergySystem::buyEnergy(int amount) {
    if (getEnergy() + amount >= _energyCap) stamp();
    SavedGame::getInstance().addEnergy(amount);
    dispatchEvent(EVENT_ENERGY_CHANGE);
}

bool EnergySystem::removeEnergy(int amount) {
    const int energy = getEnergy();
    if (energy < amount) {
        LocManager& texts = LocManager::getInstance();
        texts.registerVar("energytitle", texts.getStringByID("EnergyNotEnoughTitle"));
        if (PopupManager* popups = engine().EnginePopupManager()) {
            popups->showPopup(PopupManager::POPUP_ADD_ENERGY);
        }
        return false;
    }
    if (energy >= _energyCap) stamp();  // the wait begins; above the cap it tells who plays
    SavedGame::getInstance().removeEnergy(amount);
    dispatchEvent(EVENT_ENERGY_CHANGE);
    DataLayer::getInstance().save();
    if (isBelowCap()) announceFull();
    return true;
}

int EnergySystem::getEnergy() const {
    return SavedGame::getInstance().getEnergy();
}

double EnergySystem::getSecondsUntilNewEnergy() const {
    return std::max(0.0, (refillStep() - _energyRewardTimeMs) / SECOND);
}

// The longest wait that is over.
const EnergySystem::EnergyEntry* EnergySystem::findClosestEntry(double minutes) const {
    const EnergyEntry* closest = nullptr;
    for (const EnergyEntry& entry : _energyTable) {
        if (entry.mTimeMin <= minutes) closest = &entry;
    }
    return closest;
}

double EnergySystem::refillStep() const {
    return _energyTable.empty() ? 0 : _energyTable.front().mTimeMin * MINUTE;
}

// From here on the time away counts.
void EnergySystem::stamp() {
    _stamped = GameClock::deviceNow();
    SavedGame::getInstance().setLastTimePlayed(_stamped);
    postponeReminders();
}

void EnergySystem::postponeReminders() {
    NotificationEngine* notifications = engine().EngineNotification();
    if (!notifications) return;
    notifications->notify(NotificationEngine::NOTIF_REMINDER_3DAYS);
    notifications->notify(NotificationEngine::NOTIF_REMINDER_1WEEK);
}

void EnergySystem::announceFull() {
    NotificationEngine* notifications = engine().EngineNotification();
    if (!notifications) return;
    const int missing = _energyCap - getEnergy();
    for (const EnergyEntry& entry : _energyTable) {
        if (entry.mNumEnergy < missing) continue;
        return notifications->notify(NotificationEngine::NOTIF_ENERGY_FULL,
                                     entry.mTimeMin * MINUTE - _energyRewardTimeMs);
    }
}
