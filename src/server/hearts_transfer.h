#pragma once

#include <functional>
#include <string>
#include <utility>

// Hearts that players earn when others rate their levels. They gather in a counter on the
// game server, which friends raise and the player lowers by what was collected.
class HeartsTransfer final {
public:
    static constexpr const char* NUM_HEARTS_RECEIEVED_FROM_RATINGS = "numHeartsReceived";

    static HeartsTransfer& getInstance();

    // Collects what waits on the server. Nobody is called when the player isn't signed in.
    void getHeartsReceived(std::function<void()> done);
    // They come exactly once, also when the game ends before the server has answered.
    void sendHearts(const std::string& friendId, int hearts);

    // The hearts that he got last and hasn't been told of.
    int takeNews() { return std::exchange(_news, 0); }

private:
    void collect(int waiting);

    int _news = 0;
    int _collections = 0;  // in this run
};
