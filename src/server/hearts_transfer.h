#pragma once

#include <functional>
#include <string>
#include <utility>

// Hearts that players earn when others rate their levels. They gather in a counter on the
// game server, which friends raise and the player lowers by what was collected.
class HeartsTransfer final {
public:
    static HeartsTransfer& getInstance();

    // Collects what waits on the server. Nobody is called when the player isn't signed in.
    void getHeartsReceived(std::function<void()> done);
    // They come exactly once, also when the game ends before the server has answered.
    void sendHearts(const std::string& friendId, int hearts);

    // The hearts of the last time that there were any.
    int numberHeartsReceived() const { return _numberHeartsReceived; }
    // The same as long as the player hasn't been told of them.
    int takeNews() { return std::exchange(_news, 0); }

private:
    void collect(int hearts);

    int _numberHeartsReceived = 0, _news = 0;
    int _collections = 0;  // in this run
};
