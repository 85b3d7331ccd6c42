#pragma once

#include "popups/popup.h"

// Holds the social network's own page for logging in, which goes with it, in whatever way it goes.
class LoginPopup final : public Popup {
public:
    explicit LoginPopup(const Xml& definition);

    void takePage();  // also one that comes while the popup is up
    void onDisplay() override;
    void onHide() override;
};
