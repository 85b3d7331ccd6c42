#pragma once

#include "ui/ui_button.h"

// A counter, badge or button of the menu HUD: its "action" names a function of MenuHUD.
class MenuHUDButton final : public UIButton {
public:
    explicit MenuHUDButton(const Xml& node);

    void doUIButtonAction() override;
    UIObjectSubType_Text* findTextObject(const std::string& name) const override;

private:
    std::vector<Ref<UIObjectSubType_Text>> _buttonTextFields;
};
