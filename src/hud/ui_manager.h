#pragma once

#include "ui/ui_button.h"
#include "ui/ui_object_sub_type_text.h"

#include <string>
#include <vector>

// What lies over a level while it is played: the clock, the abilities, the back
// button, the tutorials. A world has none until the HUD exists.
class UiManager : public Object {
public:
    virtual void update() = 0;
    // Loads the pictures and builds the HUD; then World::setUILoaded, and the graphic
    // engine draws it once the map is there too.
    virtual void populateUIAssetPackage() = 0;
    virtual void cleanUp() = 0;

    virtual UIObjectSubType_Text* findTextObject(const std::string& name) const = 0;
    virtual const std::vector<Ref<UIButton>>& abilityButtons() const = 0;

    // Shows the button if it is that of the current character.
    virtual void checkCharacter(UIButton* abilityButton) = 0;
    virtual void setAbilityMenuVisible(bool visible) = 0;
    virtual void openAbilityMenu() = 0;

    virtual void startTutorial() = 0;
    virtual void restartTutorials() = 0;
    virtual void toggleTutorialAnimations(bool visible) = 0;
    virtual void hideTutorialHighlight() = 0;
};
