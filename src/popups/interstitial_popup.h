#pragma once

#include "popups/popup.h"
#include "popups/popup_manager.h"

// Stands before a level: its best score and peppers, the family's powers, and the
// button that spends one energy and starts it.
class InterstitialPopup final : public Popup {
public:
    explicit InterstitialPopup(const Xml& definition);

    using Source = PopupManager::Interstitial;
    Source state() const { return _state; }
    void setState(Source state) { _state = state; }
    double delay() const { return _delay; }  // milliseconds; the level is seen first

    // Shows how many charges of each power the player has.
    void updatePowers();

private:
    Source _state = Source::Retry;
    double _delay;
};
