#pragma once

#include "popups/popup.h"

// A step on the way into the game. Whoever closes it, in whatever way, plays on without signing in.
class SignInPopup : public Popup {
public:
    using Popup::Popup;

    void accept() { _isAccepted = true; }  // closed now, it leads on
    void onHide() override;

private:
    bool _isAccepted = false;
};

// Holds the social network's own page for logging in.
class LoginPopup final : public SignInPopup {
public:
    explicit LoginPopup(const Xml& definition);

    void takePage();  // also one that comes while the popup is up
    void onDisplay() override;
};
