/*
 * Picks the next message for the news board and passes the player's news to the server.
 * populateTickerLists sorts the data into hints, which join the round directly, and templates,
 * which getServerTicker finds by kind. getNextTickerString takes what findNext offers, marks it as
 * displayed and fills in its text. The displayed flags and _priority together remember where the
 * round stands, so resetting one usually calls for resetting the other.
 */
#include "screens/ticker_manager.h"

#include "engine/loc_manager.h"
#include "server/ticker_transfer.h"

#include <algorithm>

TickerManager& TickerManager::getInstance() {
    // Never deleted, so it can still be used while other static objects are being destroyed at
    // exit.
    static auto& instance = *new TickerManager;
    return instance;
}

// The same after each login.
void TickerManager::populateTickerLists(const Xml& data) {
    // Without this, a second login would add the hints to the round again.
    if (!_templates.empty()) return;
    for (const Xml& node : data.children("ticker")) {
        const auto ticker = make<Ticker>(node.text("textID"), node.text("prerequisite"),
                                         node.integer("priority"), node.integer("expiration"));
        for (const Xml& tag : node.children("dynamicTag")) ticker->addDynamicTag(tag.attribute("type"), "");
        (node.attribute("type") == "local" ? _hints : _templates).push_back(ticker);
    }
    _tickers.insert(_tickers.end(), _hints.begin(), _hints.end());
}

Ticker* TickerManager::getServerTicker(const std::string& kind) const {
    const auto found = std::find_if(_templates.begin(), _templates.end(),
                                    [&](const auto& ticker) { return ticker->prerequisite() == kind; });
    return found == _templates.end() ? nullptr : found->get();
}

void TickerManager::clearNews() {
    std::erase_if(_tickers, [](const auto& ticker) { return ticker->timestamp != 0; });
}

void TickerManager::forgetNews() {
    // The flags are cleared as well, since the hints are the same objects as before and would
    // otherwise still count as displayed.
    _tickers = _hints;
    restartBelow(MAX_PRIORITY + 2);
    _priority = 0;
}

std::string TickerManager::getNextTickerString() {
    const Ref<Ticker> ticker = findNext();
    if (!ticker) return "";
    ticker->displayed = true;
    // Take A with priority 3 and B and C with priority 9. After A comes B; then the flags below 9
    // are cleared and the turn goes back to 0, so A follows again. B keeps its flag, which makes C
    // the next hint.
    if (_priority >= LOW_PRIORITY) {
        _priority = 0;
        restartBelow(LOW_PRIORITY);
    }
    LocManager& texts = LocManager::getInstance();
    for (const auto& [tag, value] : ticker->getDynamicTagList()) {
        // These two values are text ids and are looked up only now; other values go in as they
        // are.
        const bool isTextId = tag == CHARACTER_NAME_PARAMETER || tag == CHAPTER_NAME_PARAMETER;
        texts.registerVar(tag, isTextId ? texts.getStringByID(value) : value);
    }
    return texts.getStringByID(ticker->textID());
}

// The first that is due. Asking one whether it may be shown can bring news, which
// lengthen the list meanwhile.
Ticker* TickerManager::findNext() {
    for (int rounds = 0; rounds < 2;) {
        for (size_t i = 0; i < _tickers.size(); ++i) {
            // An index and a Ref of its own, because the list may grow and move its elements while
            // isDisplayable runs.
            const Ref<Ticker> ticker = _tickers[i];
            if (ticker->priority() == _priority && !ticker->displayed && ticker->isDisplayable())
                return ticker.get();
        }
        // Priorities 0 to 11 get a turn: 10 still passes this test and becomes 11, and 11 ends the
        // round. Then all flags are cleared for one more full round, and if that finds nothing
        // either, there is nothing to show.
        if (_priority++ <= MAX_PRIORITY) continue;
        _priority = 0;
        restartBelow(MAX_PRIORITY + 2);
        ++rounds;
    }
    return nullptr;
}

void TickerManager::restartBelow(int priority) {
    for (const auto& ticker : _tickers) {
        if (ticker->priority() < priority) ticker->displayed = false;
    }
}

void TickerManager::send(const std::string& kind, const Ticker::Tags& tags) {
    Ticker::Tags event = tags;
    // The kind travels as one more tag. The news goes to the server's list and isn't added to
    // _tickers here.
    event[PREREQUISITE_PARAMETER] = kind;
    TickerTransfer::getInstance().addTicker(event);
}

void TickerManager::sendCharacterUnlockedTicker(const std::string& character) {
    send(PREREQUISITE_CHARACTER, {{CHARACTER_NAME_PARAMETER, character}});
}

void TickerManager::sendNewChallenge() {
    const bool isTold = std::any_of(_tickers.begin(), _tickers.end(), [](const auto& ticker) {
        return ticker->prerequisite() == PREREQUISITE_NEW_CHALLENGE;
    });
    if (!isTold) send(PREREQUISITE_NEW_CHALLENGE);
}

void TickerManager::removeNewChallengeTicker() {
    std::erase_if(_tickers, [](const Ref<Ticker>& ticker) {
        if (ticker->prerequisite() != PREREQUISITE_NEW_CHALLENGE) return false;
        // The server's entry is named by its timestamp, written as a whole number.
        TickerTransfer::getInstance().removeTicker(std::to_string(int64_t(ticker->timestamp)));
        return true;
    });
}

void TickerManager::sendHeartsGainedTicker(int hearts) {
    Ticker* ticker = getServerTicker(PREREQUISITE_HEARTS_GAINED);
    if (!ticker) return;
    // Goes through a copy, as the loop writes to the ticker's own tags. Tags other than the number
    // of hearts are emptied.
    for (const auto& [tag, value] : Ticker::Tags(ticker->getDynamicTagList()))
        ticker->addDynamicTag(tag, tag == HEARTS_NUMBER_PARAMETER ? std::to_string(hearts) : "");
    // The template itself joins the round, not a copy, so a later call also changes the number in
    // an entry already waiting.
    addTicker(ticker);
}
