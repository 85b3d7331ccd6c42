#pragma once

#include <functional>
#include <string>
#include <utility>

struct CommandResult;

// Hearts that players earn when others rate their levels. They gather in a counter on the
// game server, which friends raise and the player lowers by what was collected.
class HeartsTransfer final {
public:
    static HeartsTransfer& getInstance();

    // Collects what waits on the server. Nobody is called when the player isn't signed in.
    void getHeartsReceived(std::function<void()> done);
    // They come exactly once, also when the game ends before the server has answered: the next time
    // that somebody collects, the server is asked what it has heard.
    void sendHearts(const std::string& friendId, int hearts);

    // The hearts of the last time that there were any.
    int numberHeartsReceived() const { return _numberHeartsReceived; }
    // The same as long as the player hasn't been told of them.
    int takeNews() { return std::exchange(_news, 0); }

private:
    void collect(int waiting, const std::string& lastCollection);
    void sendNext();
    void settle(const std::string& lastGift);

    static constexpr int NOT_NOW = -1;

    int _numberHeartsReceived = 0, _news = 0;
    int _collections = 0;      // in this run
    bool _isLowering = false;  // until the server has answered to the last one
    bool _isSending = false;   // hearts to a friend
    int64_t _lastMoment = 0;
};
