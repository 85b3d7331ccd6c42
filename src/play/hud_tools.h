#pragma once

#include "economy/abilities.h"
#include "ui/touch_area.h"
#include "ui/ui_button.h"

// What the HUD and its menu of abilities have in common.

std::string currentTutorial();  // TutorialManager::TUTORIAL_NONE without one

std::string chargesText(const FamilyAbility& ability);  // "+" offers the first one

void clearAnimations(const UIButton& button);

// Of the buttons and their touch areas; the kept button itself stays on.
template <class Buttons>
void setInput(const Buttons& buttons, bool enabled, UIButton* keep) {
    for (const auto& button : buttons) {
        button->setMouseEnabled(enabled);
        for (const auto& area : button->touchAreas()) area->setMouseEnabled(enabled);
    }
    if (keep) keep->setMouseEnabled(true);
}
