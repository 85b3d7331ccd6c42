#pragma once

#include "ui/animated_button.h"

class UiManager;
struct FamilyAbility;

// A button over a level. It acts as soon as the pointer comes down on it, and that press
// never reaches the level. What it does follows from its name, not from its node.
class HudButton final : public AnimatedButton {
public:
    HudButton(const Xml& node, UiManager* hud);

    void onMouseDown(Event& event) override;
    void onMouseUp(Event& event) override;
    void onClick(Event& event) override;  // of a touch area; the button's own press has acted already
    void doUIButtonAction() override;

private:
    void press();
    bool isBackButton() const;
    void useAbility(const FamilyAbility& ability);       // in the bar
    void chooseCharacter(const FamilyAbility& ability);  // in the menu
    void skipLevel(const FamilyAbility& ability);
    void letPlayerTap();

    Weak<UiManager> _hud;
};
