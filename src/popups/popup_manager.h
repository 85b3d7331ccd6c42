#pragma once

#include "platform/event.h"
#include "popups/popup.h"

// Knows which popups are up. The engine root has none until popups exist.
class PopupManager : public EventDispatcher {
public:
    static constexpr const char* POPUP_UPDATE_REQUIRED = "popup_update_required";

    // Whether a popup is shown or waits for its turn.
    virtual bool isPopupShown() const = 0;
    virtual void showPopup(const std::string& id) = 0;
    virtual void hidePopup() = 0;
    // Over what is shown, which comes back afterwards. Not while it, or the login of
    // the social network, is up already.
    virtual void showPausePopup() = 0;
    virtual void redrawCurrentPopups() = 0;  // on top of all else

    // Popups wait while a level loads.
    virtual bool isPopupDelayed() const = 0;
    virtual void resumeDisplay() = 0;

    // Offers a launch for energy: before the first play of a level, or when its tries
    // are used up.
    enum class Interstitial { Play, NoTries };
    virtual void showInterstitialPopup(Interstitial source) = 0;
    virtual bool isInterstitialShown() const = 0;
    virtual double interstitialDelay() const = 0;  // milliseconds from the level's first picture

    Ref<Popup> mCurrentPopup;       // the one that is shown
    Ref<Popup> mCurrentChildPopup;  // the one shown over it
};
