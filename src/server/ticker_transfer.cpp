#include "server/ticker_transfer.h"

TickerTransfer& TickerTransfer::getInstance() {
    static TickerTransfer instance;
    return instance;
}

void TickerTransfer::addTicker(const Event&) {}

void TickerTransfer::removeTicker(const std::string&) {}

void TickerTransfer::getTickers(std::function<void()>) {}
