#pragma once

#include "platform/xml.h"
#include "screens/ticker.h"

#include <vector>

// What the news board of the chapter menu says next. Important news come round more
// often: after all of them one hint, then they begin again.
class TickerManager final {
public:
    // The kinds of messages.
    static constexpr const char* PREREQUISITE_BUILD = "build";
    static constexpr const char* PREREQUISITE_FEATURED = "featured";
    static constexpr const char* PREREQUISITE_TOP_WEEKLY = "topWeekly";
    static constexpr const char* PREREQUISITE_CHALLENGE = "challenge";
    static constexpr const char* PREREQUISITE_CHARACTER = "character";
    static constexpr const char* PREREQUISITE_HEARTS_GAINED = "heartsGained";
    static constexpr const char* PREREQUISITE_NEW_CHALLENGE = "newChallenge";

    // What an event tells: its kind, and what fills the placeholders of its text.
    static constexpr const char* PREREQUISITE_PARAMETER = "prerequisite";
    static constexpr const char* HEARTS_NUMBER_PARAMETER = "tickerHeartsNumber";
    static constexpr const char* CHAPTER_NAME_PARAMETER = "tickerChapterName";      // a text id
    static constexpr const char* CHARACTER_NAME_PARAMETER = "tickerCharacterName";  // a text id

    static TickerManager& getInstance();
    TickerManager() = default;

    // The hints of data/tickerData.xml, and how each kind of news is told.
    void populateTickerLists(const Xml& data);
    Ticker* getServerTicker(const std::string& kind) const;  // the template of that kind, or null
    void addTicker(const Ref<Ticker>& ticker) { _tickers.push_back(ticker); }
    void clearNews();   // those that the game server keeps
    void forgetNews();  // all of them: only the hints stay, for another player

    std::string getNextTickerString();  // empty when there is nothing to say

    // News of the player, which the game server keeps for the next start.
    void sendBuildTicker() { send(PREREQUISITE_BUILD); }
    void sendFeaturedTicker() { send(PREREQUISITE_FEATURED); }
    void sendTopWeeklyTicker() { send(PREREQUISITE_TOP_WEEKLY); }
    void sendChallengeTicker() { send(PREREQUISITE_CHALLENGE); }
    void sendCharacterUnlockedTicker(const std::string& character);
    void sendNewChallenge();  // once, until it is removed
    void removeNewChallengeTicker();
    void sendHeartsGainedTicker(int hearts);  // this one isn't kept

private:
    static constexpr int LOW_PRIORITY = 9;
    static constexpr int MAX_PRIORITY = 10;

    void send(const std::string& kind, const Ticker::Tags& tags = {});
    Ticker* findNext();
    void restartBelow(int priority);

    std::vector<Ref<Ticker>> _hints;
    std::vector<Ref<Ticker>> _tickers;  // hints and news; may hold one of them more than once
    std::vector<Ref<Ticker>> _templates;
    int _priority = 0;  // whose turn it is
};
