#include "server/hearts_transfer.h"

HeartsTransfer& HeartsTransfer::getInstance() {
    static HeartsTransfer instance;
    return instance;
}

void HeartsTransfer::getHeartsReceived(std::function<void()>) {}

void HeartsTransfer::sendHearts(const std::string&, int) {}
