#pragma once

#include "popups/popup.h"
#include "popups/popup_manager.h"

class Challenge;

// Stands before a level of the story: its best score and peppers, the family's powers, and
// the button that spends one energy and starts it.
class InterstitialPopup final : public Popup {
public:
    explicit InterstitialPopup(const Xml& definition);

    using Source = PopupManager::Interstitial;
    Source state() const { return _state; }
    void setState(Source state) { _state = state; }
    double delay() const { return _delay; }  // milliseconds; the level is seen first

    void onDisplay() override;
    // How many charges of each power there are, and which are still locked.
    void updatePowers();

    // They spend one energy; without any the popup that sells some comes instead.
    void play();
    void playChallenge(const Ref<Challenge>& challenge);
    // The button of a power: skips the level, offers charges, or tells how to unlock it.
    void actionAbility(const std::string& buttonName);
    // Leaves the level for the screen it was started from.
    void close();

private:
    void writeLevel();
    void enablePowers(bool enable);
    void skipLevel();
    void spendEnergy(void (InterstitialPopup::*spent)());

    // What follows once the energy has flown off, for each source.
    void play_energy_anim_finished();
    void retry_energy_anim_finished();
    void retries_depleted_energy_anim_finished();
    void challenge_accepted_energy_anim_finished();

    Source _state = Source::Retry;
    double _delay;
    Ref<Challenge> _challenge;  // about to be played
};
