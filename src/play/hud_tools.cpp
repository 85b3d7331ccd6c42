/*
 * Small helpers for the HUD and its menu that ask for the current lesson, write the charges of an
 * ability and clear a button's animations by an event.
 */
#include "play/hud_tools.h"

#include "animation/animation_constants.h"
#include "engine/gomble_engine.h"
#include "play/tutorial_manager.h"

std::string currentTutorial() {
    const TutorialManager* tutorials = engine().EngineTutorialManager();
    return tutorials ? tutorials->currentTutorial() : TutorialManager::TUTORIAL_NONE;
}

std::string chargesText(const FamilyAbility& ability) {
    // 3 charges read "3", none reads "+".
    return ability.charges() == 0 ? "+" : std::to_string(ability.charges());
}

void clearAnimations(const UIButton& button) {
    button.animate(AnimationConstants::EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
}
