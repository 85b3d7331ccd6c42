/*
 * Checks in which order the board hands out its lines, how long a challenge stays in the news, and
 * that of two heart messages the latest number is told. Tickers come from small XML texts or are
 * added as objects, and each getNextTickerString moves the board on by one line.
 */
#include "screens/ticker_manager.h"

#include "engine/loc_manager.h"
#include "platform/clock.h"

#include <gtest/gtest.h>

namespace {

Xml tickers(const std::string& elements) {
    return Xml::parse("<tickers>" + elements + "</tickers>");
}

std::string local(const std::string& text, int priority, const std::string& kind = "") {
    return "<ticker type='local'><textID>" + text + "</textID><prerequisite>" + kind +
           "</prerequisite><priority>" + std::to_string(priority) + "</priority></ticker>";
}

std::string next(TickerManager& board, int count) {
    std::string said;
    for (int i = 0; i < count; ++i) said += board.getNextTickerString() + " ";
    return said;
}

TEST(TickerManager, SaysImportantNewsAgainAfterEachHint) {
    struct Case {
        const char* what;
        std::string data;
        const char* said;
    };
    const std::string ab = local("A", 0) + local("B", 0);
    // Hints have priorities 9 and 10 and take turns, one after each round of the news. Where there
    // is no M its turn passes in silence: A B, L, A B, nothing, A B, L. Priorities 12 and -1 are
    // dropped, and a condition that isn't met gives empty strings.
    for (const Case& c : {
             Case{"one hint", ab + local("L", 9), "A B L A B A B L A B "},
             Case{"hints of two kinds", ab + local("C", 1) + local("L", 9) + local("M", 10),
                  "A B C L A B C M A B "},
             Case{"priorities that there aren't", local("A", 0) + local("X", 12) + local("Y", -1),
                  "A A A A A A A A A A "},
             Case{"nothing to say", local("X", 0, "challenge"), "          "},
         }) {
        SCOPED_TRACE(c.what);
        TickerManager board;
        board.populateTickerLists(tickers(c.data));
        EXPECT_EQ(next(board, 10), c.said);
    }
}

TEST(TickerManager, TellsOfAChallengeForAsManyDaysAsItsNewsLast) {
    TickerManager board;
    const auto news = make<Ticker>("News", TickerManager::PREREQUISITE_CHALLENGE, 0, 3);
    news->timestamp = double(Clock::sinceEpoch()) - 2 * 86'400'000.0;
    board.addTicker(news);
    EXPECT_EQ(board.getNextTickerString(), "News");
    // The board holds this same ticker, so the change reaches it. Two days old is within the three
    // that the news lasts; four days old is not.
    news->timestamp -= 2 * 86'400'000.0;
    EXPECT_EQ(board.getNextTickerString(), "");
}

TEST(TickerManager, TellsTheLatestNumberOfHeartsOnly) {
    LocManager::getInstance().registerVar("tickerHeartsNumber", 0);
    TickerManager board;
    board.populateTickerLists(
        tickers("<ticker><textID>Hearts</textID><prerequisite>heartsGained</prerequisite>"
                "<dynamicTag type='tickerHeartsNumber'/></ticker>"));
    board.sendHeartsGainedTicker(3);
    board.sendHeartsGainedTicker(5);
    EXPECT_EQ(next(board, 2), "Hearts Hearts ");
    EXPECT_EQ(*LocManager::getInstance().getVarByID("%tickerHeartsNumber%"), "5");
}

}  // namespace
