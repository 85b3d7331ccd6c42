#pragma once

#include "ui/animated_button.h"

// A button of a popup. Its function is always one of the popup manager's actions
// (see popup_group.h); afterwards it may close the popup.
class PopupButton final : public AnimatedButton {
public:
    explicit PopupButton(const Xml& definition);

    void onClick(Event& event) override;
    // Its name says that it works also while the busy sign is up.
    bool isInputException() const;
    // The action runs before the popup closes, so it still finds it on screen.
    void doUIButtonAction() override;

    // Only its own texts (ButtonTextFields), not those of subassets.
    UIObjectSubType_Text* findTextObject(const std::string& name) const override;

    // What the action gets behind the button itself, in place of what the data says.
    void setActionArgs(ActionArgs values);

    // Plays its clip once, up to the last frame.
    void playClip();

    void cleanUp() override;

private:
    const bool _closePopup;
    std::vector<Ref<UIObjectSubType_Text>> _textObjects;
};
