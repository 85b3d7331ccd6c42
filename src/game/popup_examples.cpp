#include "game/popup_examples.h"

#include "economy/abilities.h"
#include "economy/gifting_manager.h"
#include "economy/promo_bundle_manager.h"
#include "economy/staff_manager.h"
#include "economy/unlock_manager.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "platform/files.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "popups/staff_blocker_popup.h"

namespace {

GombleEngine& engine() {
    return *GombleEngine::getInstance();
}

// What happens in the game before some popups are asked for, and what they are asked with.
ActionArgs prepareShop(const std::string& popup) {
    LocManager& texts = LocManager::getInstance();
    texts.registerVar("dedazirtitle", texts.getStringByID("DedazirBuyMoreTitle"));
    texts.registerVar("energytitle", texts.getStringByID("EnergyNotEnoughTitle"));
    if (popup == PopupManager::POPUP_ADD_ABILITY) return {ABILITIES[1].name};
    if (popup == PopupManager::POPUP_BUY_THEME) return {2};
    if (popup == PopupManager::POPUP_BUILD_ELEMENTS_UNLOCKED) return {3};
    if (popup == PopupManager::POPUP_HEART_BLOCKER) return {Value(), 25};
    if (popup == PopupManager::POPUP_TRY_BUILD_ELEMENT) {
        return {engine().EngineUnlockManager()->getUnlockableTheme(3), Value(), 3};
    }
    if (popup == PopupManager::POPUP_BUY_PROMO_BUNDLE) {
        PromoBundleManager offers(Xml::parse(Files::readNow("data/promoBundles.xml").bytes));
        offers.loadPromoBundles();
        return {offers.getRandomConsumableBundle().get()};
    }
    return {};
}

void prepareGifts() {
    SavedGame::getInstance().setNumberTimePlayed(2);
    SavedGame::getInstance().setDailyRewardLevel(2);
    for (int i = 0; i < 4; ++i) GiftingManager::getInstance().receiveGift("1001", "0", i);
    GiftingManager::getInstance().openGift(1);
    StaffManager::getInstance().createNewStaffRequest("1001", "blocker", "0", "1");
}

}  // namespace

void showExample(const std::string& popup) {
    const ActionArgs args = prepareShop(popup);
    if (popup == PopupManager::POPUP_GIFTING) prepareGifts();
    engine().EnginePopupManager()->showPopup(popup, args);
}
