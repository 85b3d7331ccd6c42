#pragma once

#include "play/hud_button.h"

#include <vector>

// The menu of abilities: a button for each member of the family, with how many charges are
// left or a lock, one for the whole family, and the arrows that lessons point with.
class PowerupContainer final : public UIObjectSubType_Common {
public:
    static constexpr double USE_ABILITY_ALPHA = 0.3;  // how a used ability looks

    PowerupContainer(const Xml& node, UiManager* hud);

    // Charges and locks as they are now. It may unlock somebody, see UnlockManager.
    void updatePowers();

    void updateTutorialArrows();  // lets the one of the lesson bounce
    void stopTutorialAnimations();
    void setTutorialInput(bool enabled, UIButton* keep = nullptr);

    UIObjectSubType_Text* findTextObject(const std::string& name) const;
    HudButton* findButton(const std::string& name) const;

    void cleanUp() override;

    // To be shown, while nothing else hides it, in place of the ability bar.
    bool isOpen = true;

private:
    std::vector<Ref<UIObjectSubType_Image>> _images;
    std::vector<Ref<HudButton>> _buttons;
};
