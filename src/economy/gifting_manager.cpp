#include "economy/gifting_manager.h"

#include "player/data_layer.h"
#include "player/saved_game.h"

GiftingManager& GiftingManager::getInstance() {
    static GiftingManager instance;
    return instance;
}

void GiftingManager::createGiftTable(const Xml& document) {
    _lootTable = make<LootTable>(GIFT_TABLE_TYPE, document);
}

void GiftingManager::receiveGift(const std::string& donorId, const std::string& requestId, double timestamp) {
    _giftsToReceive.push_back({SavedGame::getInstance().getUsername(), donorId,
                               _lootTable ? _lootTable->getMysteryBox() : nullptr, requestId, timestamp});
}

void GiftingManager::openGift(int index) {
    if (index < 0 || index >= int(_giftsToReceive.size())) return;
    if (const Ref<MysteryBox>& box = _giftsToReceive[index].mysteryBox) box->open();
    DataLayer::getInstance().save();
}

// Without friends there is nobody to send one to.
void GiftingManager::donateGift(const std::vector<std::string>&) {}
