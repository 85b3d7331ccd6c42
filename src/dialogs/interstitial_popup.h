#pragma once

#include "popups/popup.h"
#include "popups/popup_manager.h"

class PlayedLevel;

// Stands before a level of the story: its best score and peppers, the family's powers, and
// the button that spends one energy and starts it.
class InterstitialPopup final : public Popup {
public:
    explicit InterstitialPopup(const Xml& definition);

    using Source = PopupManager::Interstitial;
    void speakOf(const Ref<PlayedLevel>& level, Source source);
    double delay() const { return _delay; }  // milliseconds; the level is seen first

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

    Source _state = Source::Retry;
    double _delay;
    Ref<PlayedLevel> _level;
};
