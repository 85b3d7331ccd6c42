#include "server/gifting_transfer.h"

GiftingTransfer& GiftingTransfer::getInstance() {
    static GiftingTransfer instance;
    return instance;
}

void GiftingTransfer::getMysteryBoxes(std::function<void()>) {}

bool GiftingTransfer::isFriendGiftable(const std::string& friendId) const {
    return !_lastGifts.contains(friendId);
}

void GiftingTransfer::sendMysteryBox(const std::string&, const std::string&) {}

void GiftingTransfer::openGift(const std::string&, int64_t) {}
