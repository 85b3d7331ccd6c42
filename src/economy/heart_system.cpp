#include "economy/heart_system.h"

#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "player/saved_game.h"
#include "server/data_layer.h"
#include "social/social_network.h"

HeartSystem::HeartSystem() {
    if (!SocialNetwork::isLoggedInToFacebook()) return;
    OrvoEventListener::addEventListener(SocialNetwork::socialClient(), SocialClient::EVENT_SUBSCRIBED,
                                        on<&HeartSystem::onSubscribed>(this));
}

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
    SavedGame& progress = SavedGame::getInstance();
    const int today = int(GameClock::serverNow() / GombleEngine::ONE_DAY);
    const bool isNewDay = progress.getDailyHeartsDay() != today;
    progress.setDailyHeartsDay(today);
    if (!isNewDay) return;
    progress.setNumberDailyHearts(0);
    progress.setNumberDailyKavixHearts(0);
}

void HeartSystem::onSubscribed(Event&) {
    SavedGame& progress = SavedGame::getInstance();
    const int today = progress.getNumberDailyKavixHearts();
    const bool isGranted = today < MAXIMUM_DAILY_KAVIX_HEARTS;
    if (isGranted) {
        addHearts(1);
        progress.setNumberDailyKavixHearts(today + 1);
        DataLayer::getInstance().save();
    }
    SocialNetwork::socialClient()->rewardClaimed(isGranted);
}
