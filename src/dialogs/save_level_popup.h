#pragma once

#include "popups/popup.h"

// Asks for the name of a level that the player has built and won. Without one it can't be saved.
class SaveLevelPopup final : public Popup {
public:
    using Popup::Popup;

    void checkName();

protected:
    void createTexts() override;

private:
    void onTextEdit(Event&) { checkName(); }
};
