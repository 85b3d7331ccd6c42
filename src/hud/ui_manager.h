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
    virtual void handleBackButton() {}  // leaves the level for the screen that it was started from

    // In the order of the file.
    virtual const std::vector<Ref<UIObjectSubType_Image>>& imageObjects() const = 0;
    virtual const std::vector<Ref<UIButton>>& buttons() const = 0;         // but those of the abilities
    virtual const std::vector<Ref<UIButton>>& abilityButtons() const = 0;  // one for each character
    virtual UIObjectSubType_Text* findTextObject(const std::string& name) const = 0;

    // Shows the button if it is that of the current character.
    virtual void checkCharacter(UIButton* abilityButton) = 0;
    virtual Ref<UIObjectSubType_Common> abilityContainer() const = 0;  // may be null
    virtual bool isAbilityMenuOpen() const = 0;
    virtual void openAbilityMenu() = 0;
    virtual void setAbilityMenuVisible(bool visible) = 0;
    virtual void setAbilityMenuPartiallyVisible() = 0;  // the current character's ability only

    virtual void startTutorial() = 0;
    virtual void restartTutorials() = 0;
    virtual void clearTutorialElements() = 0;
    virtual void toggleTutorialAnimations(bool visible) = 0;
    virtual void hideTutorialHighlight() = 0;
    virtual void updateTutorialsOnResize(double zoom) = 0;  // their arrows and the highlight
};
