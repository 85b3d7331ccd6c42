#include "economy/heart_system.h"

#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "player/saved_game.h"

void HeartSystem::loadHeartData(const Xml& document) {
    _heartCap = document.integer("cap");
}

int HeartSystem::getHearts() const {
    return SavedGame::getInstance().getHearts();
}

void HeartSystem::addHearts(int amount) {
    const int added = std::min(amount, _heartCap - getHearts());
    if (added <= 0) return;
    SavedGame::getInstance().addHearts(added);
    dispatchEvent(EVENT_HEART_CHANGE);
}

bool HeartSystem::removeHearts(int amount) {
    if (getHearts() < amount) return false;
    SavedGame::getInstance().removeHearts(amount);
    dispatchEvent(EVENT_HEART_CHANGE);
    return true;
}

void HeartSystem::checkForDailyHearts() {
    const auto day = [](double time) { return std::floor(time / GombleEngine::ONE_DAY); };
    SavedGame& progress = SavedGame::getInstance();
    if (day(progress.getLastTimePlayed()) == day(GameClock::serverNow())) return;
    progress.setNumberDailyHearts(0);
    progress.setNumberDailyKavixHearts(0);
}
