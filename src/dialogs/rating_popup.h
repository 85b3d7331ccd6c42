#pragma once

#include "popups/popup.h"

// Another player's level, rated with one heart or more. Its hearts are pairs of buttons,
// a full and an empty one in the same place.
class InteractableGaugePopup final : public Popup {
public:
    using Popup::Popup;

    // Fills the first hearts; the rating is kept in MenuScreenManager::rateValue.
    void updateHeartContainers(int rating);

protected:
    void createButtons() override;

private:
    using Buttons = std::vector<Ref<PopupButton>>;
    Buttons _full, _empty;
};
