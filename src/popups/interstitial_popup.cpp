/*
 * Gives the popup manager its access to the popup before a level, which it finds by id and whose
 * source it sets.
 */
#include "popups/interstitial_popup.h"

#include "engine/gomble_engine.h"

InterstitialPopup::InterstitialPopup(const Xml& definition)
    : Popup(definition), _delay(definition.number("delay")) {}

void InterstitialPopup::updatePowers() {}

InterstitialPopup* PopupManager::getInterStilialPopup() const {
    return as<InterstitialPopup>(getPopup(POPUP_INTERSTITIAL));
}

void PopupManager::showInterstitialPopup(Interstitial source, const ActionArgs& args) {
    // The source is set before the request, so that whatever showPopup runs already sees the new
    // one.
    if (InterstitialPopup* popup = getInterStilialPopup()) popup->setState(source);
    showPopup(POPUP_INTERSTITIAL, args);
}

bool PopupManager::isInterstitialShown() const {
    return mCurrentPopup && mCurrentPopup->name() == POPUP_INTERSTITIAL;
}

double PopupManager::interstitialDelay() const {
    // Without the popup there is nothing to wait for.
    const InterstitialPopup* popup = getInterStilialPopup();
    return popup ? popup->delay() : 0;
}
