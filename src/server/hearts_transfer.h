#pragma once

#include <functional>
#include <string>

// Hearts that players earn when others rate their levels.
class HeartsTransfer final {
public:
    static HeartsTransfer& getInstance();

    // Collects what waits on the server. Nobody is called when the player isn't signed in.
    void getHeartsReceived(std::function<void()> done);
    void sendHearts(const std::string& friendId, int hearts);

    // The hearts of the last time that there were any.
    int numberHeartsReceived() const { return _numberHeartsReceived; }

private:
    int _numberHeartsReceived = 0;
};
