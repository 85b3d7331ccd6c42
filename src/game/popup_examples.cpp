#include "game/popup_examples.h"

#include "economy/abilities.h"
#include "economy/energy_system.h"
#include "economy/heart_system.h"
#include "economy/promo_bundle_manager.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "popups/popup_manager.h"

void showExample(const std::string& popup) {
    GombleEngine& engine = *GombleEngine::getInstance();
    PopupManager& popups = *engine.EnginePopupManager();
    LocManager& texts = LocManager::getInstance();
    texts.registerVar("dedazirtitle", texts.getStringByID("DedazirBuyMoreTitle"));
    texts.registerVar("energytitle", texts.getStringByID("EnergyNotEnoughTitle"));

    ActionArgs args;
    if (popup == PopupManager::POPUP_ADD_ABILITY) args = {ABILITIES[1].name};
    if (popup == PopupManager::POPUP_BUY_THEME) args = {2};
    if (popup == PopupManager::POPUP_BUILD_ELEMENTS_UNLOCKED) args = {3};
    if (popup == PopupManager::POPUP_BUY_PROMO_BUNDLE) {
        engine.EnginePromoBundleManager()->loadPromoBundles();
        args = {engine.EnginePromoBundleManager()->getRandomConsumableBundle().get()};
    }
    popups.showPopup(popup, args);
}
