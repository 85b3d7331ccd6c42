#pragma once

#include "play/interstitial.h"
#include "popups/popup_manager.h"

// What the rest of the game asks of popups, written down instead of shown.
class FakePopups final : public PopupManager {
public:
    bool isPopupShown() const override { return isShown; }
    void showPopup(const std::string& id, const ActionArgs& args, bool) override {
        if (id != POPUP_INTERSTITIAL) return void(diary += id + " ");
        diary += Interstitial(args[0].integer()) == Interstitial::Play ? "play " : "no tries ";
        isShown = true;
    }
    void hidePopup() override {}
    void showPausePopup() override {}
    void redrawCurrentPopups() override {}

    bool isShown = false;
    std::string diary;
};
