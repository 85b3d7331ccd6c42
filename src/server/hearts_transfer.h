#pragma once

#include <functional>
#include <string>

struct CommandResult;

// Hearts that players earn when others rate their levels. They gather in a counter on the
// game server, which friends raise and the player lowers by what was collected.
class HeartsTransfer final {
public:
    static HeartsTransfer& getInstance();

    // Collects what waits on the server. Nobody is called when the player isn't signed in.
    void getHeartsReceived(std::function<void()> done);
    void sendHearts(const std::string& friendId, int hearts);

    // The hearts of the last time that there were any.
    int numberHeartsReceived() const { return _numberHeartsReceived; }

private:
    void collect(int waiting, const std::string& lastCollection);

    static constexpr int NOT_NOW = -1;

    int _numberHeartsReceived = 0;
    int _collections = 0;      // in this run
    bool _isLowering = false;  // until the server has answered to the last one
};
