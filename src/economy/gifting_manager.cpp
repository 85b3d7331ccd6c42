#include "economy/gifting_manager.h"

#include "engine/gomble_engine.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "server/data_layer.h"
#include "server/gifting_transfer.h"
#include "social/post_manager.h"
#include "social/social_network.h"

GiftingManager& GiftingManager::getInstance() {
    static const Ref<GiftingManager> instance = make<GiftingManager>();
    return *instance;
}

void GiftingManager::createGiftTable(const Xml& document) {
    _lootTable = make<LootTable>(GIFT_TABLE_TYPE, document);
}

void GiftingManager::donateGift(const std::vector<std::string>& friendIds) {
    _friendsList.clear();
    std::ranges::copy_if(friendIds, std::back_inserter(_friendsList), [](const std::string& id) {
        return GiftingTransfer::getInstance().isFriendGiftable(id);
    });
    if (_friendsList.empty()) return;
    PostManager::getInstance().requestGift([this](const SocialResponse* answer) { onGiftRequested(answer); },
                                           _friendsList);
}

void GiftingManager::onGiftRequested(const SocialResponse* answer) {
    if (!answer) return;
    // The dialog of a phone doesn't say whom it has asked.
    const std::string request = answer->isMobile ? SocialNetwork::NO_REQUEST : answer->request;
    for (const std::string& id : answer->isMobile ? _friendsList : answer->to) {
        GiftingTransfer::getInstance().sendMysteryBox(id, request);
    }
    // Whoever chooses friends sees at once who has got one.
    PopupManager* popups = engine().EnginePopupManager();
    if (!popups) return;
    if (popups->isShowing(PopupManager::POPUP_SENDGIFT_FRIEND))
        popups->getPopup(PopupManager::POPUP_SENDGIFT_FRIEND)->onDisplay();
    popups->celebrateSending();
}

void GiftingManager::receiveGift(const std::string& donorId, const std::string& requestId,
                                 int64_t timestamp) {
    _giftsToReceive.push_back({SavedGame::getInstance().getUsername(), donorId,
                               _lootTable ? _lootTable->getMysteryBox() : nullptr, requestId, timestamp});
}

void GiftingManager::openGift(int index) {
    if (index < 0 || index >= int(_giftsToReceive.size())) return;
    const Gift& gift = _giftsToReceive[index];
    const DataLayer::Together together;  // what was in it, and that it is open
    Progress& progress = SavedGame::getInstance().progress();
    const Amounts before = amountsOf(progress);
    if (gift.mysteryBox) gift.mysteryBox->open();
    GiftingTransfer::getInstance().openGift(gift.donorID, gift.timestamp,
                                            changesSince(before, amountsOf(progress)));
    if (SocialNetwork::isConnectedToFacebook()) SocialNetwork::socialClient()->removeRequest(gift.requestID);
}
