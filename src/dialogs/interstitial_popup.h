#pragma once

#include "play/interstitial.h"
#include "popups/popup.h"

// Stands before a level of the story: its best score and peppers, the family's powers, and
// the button that spends one energy and starts it.
class InterstitialPopup final : public Popup {
public:
    using Popup::Popup;

    void speakOf(const Ref<PlayedLevel>& level, Interstitial source);
    void onDisplay() override;
    // How many charges of each power there are, and which are still locked.
    void updatePowers();

    // Spends one energy; without any the popup that sells some comes instead.
    void play();
    // The button of a power: skips the level, offers charges, or tells how to unlock it.
    void actionAbility(const std::string& buttonName);
    // Leaves the level for the screen it was started from.
    void close();

private:
    void writeLevel();
    void enablePowers(bool enable);
    void skipLevel();
    void launch();

    Interstitial _state = Interstitial::Retry;
    Ref<PlayedLevel> _level;
};

InterstitialPopup* getInterStilialPopup();  // null before its file has been read
