// The way out of a level, by the kind of level that it is.

#include "engine/gomble_engine.h"
#include "level/ability_manager.h"
#include "level/world.h"
#include "play/tutorial_manager.h"
#include "play/ui_manager.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen_manager.h"

namespace {

MenuScreenManager& screens() {
    return *engine().EngineMenuScreenManager();
}

}  // namespace

// Looks the engine's state up in a table and calls the method beside it. The first match ends the
// search, and a state without a row does nothing.
void UiManager::handleBackButton() {
    using Engine = GombleEngine;
    struct Way {
        const char* level;
        void (UiManager::*leave)();
    };
    // A new kind of level needs its own row here, or its back button has no effect.
    static constexpr Way WAYS[] = {
        {Engine::STATE_STORY_LEVEL, &UiManager::leaveStoryLevel},
        {Engine::STATE_BONUS_LEVEL, &UiManager::goBackMetagameScreen},
        {Engine::STATE_FRIEND_LEVEL, &UiManager::goBackToFriendScreen},
        {Engine::STATE_FEATURED_LEVEL, &UiManager::goBacktoFeaturedScreen},
        {Engine::STATE_TOPWEEKLY_LEVEL, &UiManager::goBackToTopWeeklyScreen},
        {Engine::STATE_CHALLENGE_LEVEL, &UiManager::leaveChallenge},
        {Engine::STATE_EDITOR, &UiManager::leaveTestFlight},
    };
    // The family is on its way over the level, and ends it by itself.
    const AbilityManager* abilities = _world->abilityManager();
    if (abilities && abilities->isAbilityActiveByName(AbilityManager::SKIP_LEVEL_ABILITY_NAME)) return;
    for (const Way& way : WAYS) {
        if (engine().currentState() == way.level) return (this->*way.leave)();
    }
}

void UiManager::leaveFor(int screen) {
    // The level is closed and cleared before the menu switches to its screen.
    engine().requestWorldDestruction();
    screens().switchWindow(screen);
}

void UiManager::goBackMetagameScreen() {
    leaveFor(MenuScreenManager::SCREEN_METAGAME);
}

void UiManager::goBackToFriendScreen() {
    leaveFor(MenuScreenManager::SCREEN_PROFILEMENU);
}

void UiManager::goBacktoFeaturedScreen() {
    leaveFor(MenuScreenManager::SCREEN_FEATURED);
}

void UiManager::goBackToTopWeeklyScreen() {
    leaveFor(MenuScreenManager::SCREEN_TOPWEEKLY);
}

void UiManager::leaveStoryLevel() {
    // The lesson is stopped while the level still stands, before going back clears it.
    if (TutorialManager* tutorials = engine().EngineTutorialManager()) tutorials->stopTutorial();
    goBackMetagameScreen();
}

void UiManager::leaveChallenge() {
    engine().requestWorldDestruction();
    // The menu still remembers the screen it was on, so the player returns there instead of to a
    // fixed one. It is passed for both arguments.
    screens().switchWindow(screens().currentMenuScreen(), screens().currentMenuScreen());
}

void UiManager::leaveTestFlight() {
    // With a popup in sight the press is dropped, and the test flight stays.
    if (engine().EnginePopupManager()->mCurrentPopup) return;
    engine().requestWorldDestruction();
    // Destruction empties the world but leaves it installed, so the same object can load the level
    // for the editor.
    _world->loadPlayerEditorWorld();
}
