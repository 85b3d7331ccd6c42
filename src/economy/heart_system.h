#pragma once

#include "platform/event.h"
#include "platform/xml.h"

// What friends give each other: for a gift, a visit, a rated level. Hearts open the heart
// blockers of the boards and can be traded for energy. Saving is the caller's.
class HeartSystem final : public EventDispatcher {
public:
    static constexpr const char* EVENT_HEART_CHANGE = "heart_change";

    static constexpr int HEART_AMOUNT_PER_VISIT = 1;
    static constexpr int MAXIMUM_DAILY_VISIT_HEARTS = 10;
    static constexpr int MAXIMUM_DAILY_KAVIX_HEARTS = 5;  // for clicks on the player's posts

    HeartSystem();

    void loadHeartData(const Xml& document);

    int getHearts() const;
    void addHearts(int amount);         // up to the cap
    bool removeHearts(int amount = 1);  // false when there are too few

    // On the first start of a day the daily hearts begin anew; days are the server's.
    void checkForDailyHearts();

    bool isBelowCap() const { return getHearts() < _heartCap; }

private:
    void onSubscribed(Event& event);  // somebody has clicked on one of the player's posts

    int _heartCap = 0;
};
