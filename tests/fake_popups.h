#pragma once

#include "play/played_level.h"
#include "popups/popup_manager.h"

// What the rest of the game asks of popups, written down instead of shown.
class FakePopups final : public PopupManager {
public:
    bool isPopupShown() const override { return isShown; }
    void showPopup(const std::string& id, const ActionArgs&, bool) override { diary += id + " "; }
    void hidePopup() override {}
    void showPausePopup() override {}
    void redrawCurrentPopups() override {}
    void showInterstitialPopup(Interstitial source, const Ref<PlayedLevel>&) override {
        diary += source == Interstitial::Play ? "play " : "no tries ";
        isShown = true;
    }
    double interstitialDelay() const override { return 500; }

    bool isShown = false;
    std::string diary;
};
