/*
 * Keeps the id of the current lesson and whether it runs, and tells the kinds of lessons apart by
 * that id. Stopping a lesson resets both and gives back the input of the mouse, the back button
 * and the ability bar.
 */
#include "play/tutorial_manager.h"

#include "economy/abilities.h"
#include "engine/gomble_engine.h"
#include "level/mouse_manager.h"
#include "play/play_session.h"
#include "play/ui_manager.h"

#include <algorithm>

void TutorialManager::initializeTutorial(const std::string& id) {
    // Has to be set before isAbilityTutorial() is asked below, which looks at the current id.
    _currentTutorial = id;
    _isTutorialRunning = true;
    // The player learns to choose the others.
    if (isAbilityTutorial()) GombleEngine::CURRENT_CHARACTER = GombleEngine::CHARACTER_NAME_DAD;
}

void TutorialManager::stopTutorial() {
    if (MouseManager* mouse = engine().EngineMouseManager()) mouse->setInputLock(false);
    // There is a HUD only within a session; without one, just the mouse and the lesson's own state
    // are reset.
    UiManager* hud = engine().EngineSession() ? &engine().EngineSession()->hud() : nullptr;
    if (hud) {
        hud->setBackButtonEnabled(true);
        hud->setTutorialInput(true);
        if (hud->mAbilityContainer) hud->mAbilityContainer->setTutorialInput(true);
    }
    _currentTutorial = TUTORIAL_NONE;
    _isTutorialRunning = false;
    if (hud) hud->hideTutorialHighlight();
}

bool TutorialManager::isArrowTutorial() const {
    static constexpr const char* IDS[] = {TUTORIAL_ARROW_LAUNCH, TUTORIAL_ARROW_ROTATE,
                                          TUTORIAL_ARROW_SLIDE,  TUTORIAL_ARROW_POKE,
                                          TUTORIAL_ARROW_RUB,    TUTORIAL_ARROW_FLIGHT};
    return std::find(std::begin(IDS), std::end(IDS), _currentTutorial) != std::end(IDS);
}

bool TutorialManager::isAbilityTutorial() const {
    return findTaughtAbility(_currentTutorial);
}
