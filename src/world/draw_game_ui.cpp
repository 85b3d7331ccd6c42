/*
 * Hands the HUD of the level to the engine in a fixed order: images, abilities, then the other
 * buttons. After that it resumes a delayed popup or starts the tutorial, and adjusts what depends
 * on the unlocks, the state and the zoom. The engine, its world and the HUD must exist, while the
 * managers of tutorials, popups and unlocks may be null.
 */
#include "economy/unlock_manager.h"
#include "engine/gomble_engine.h"
#include "hud/tutorial_manager.h"
#include "hud/ui_manager.h"
#include "popups/popup_manager.h"
#include "ui/ui_object_library.h"
#include "world/game_time.h"
#include "world/graphic_engine.h"
#include "world/world.h"

void GraphicEngine::drawGameUI() {
    GombleEngine* engine = GombleEngine::getInstance();
    World* world = engine->EngineWorld();
    UiManager* hud = world->uiManager();
    const TutorialManager* tutorials = engine->EngineTutorialManager();
    const bool teaches = tutorials && tutorials->isTutorialRunning();
    // Without abilities, both their buttons and the background of their bar are left out.
    const bool hasAbilities = engine->currentState() != GombleEngine::STATE_BONUS_LEVEL &&
                              engine->currentState() != GombleEngine::STATE_EDITOR;

    for (const Ref<UIObjectSubType_Image>& image : hud->imageObjects()) {
        if (hasAbilities || image->name() != UIObjectLibrary::HUD_ABILITY_BAR_BACKGROUND)
            engine->addChild(image);
    }
    if (hasAbilities) drawAbilities(*hud);
    hud->playTutorialArrows();
    for (const auto& button : hud->mButtons) {
        button->enableInteractions(true);
        engine->addChild(button);
    }

    PopupManager* popups = engine->EnginePopupManager();
    // A delayed popup goes before the tutorial, which is then not started in this call.
    if (popups && popups->isPopupDelayed()) {
        popups->resumeDisplay();
        world->gameTime()->pausedStart();
    } else if (teaches) {
        hud->startTutorial();
    }
    UnlockManager* unlocks = engine->EngineUnlockManager();
    // Must come after drawAbilities(), which makes the menu visible whatever is unlocked.
    if (unlocks && !unlocks->isCharacterUnlock(GombleEngine::CHARACTER_NAME_DAD))
        hud->setAbilityMenuVisible(false);
    if (popups && (popups->mCurrentPopup || popups->mCurrentChildPopup)) popups->redrawCurrentPopups();

    if (engine->currentState() == GombleEngine::STATE_EDITOR) world->setShowNbTries(false);
    if (engine->currentState() == GombleEngine::STATE_STORY_LEVEL) {
        hud->updateTutorialArrowsOnResize(world->zoom());
        hud->updateTutorialHighlightsOnResize(world->zoom());
    }
    if (world->imageNbTries()) world->imageNbTries()->setVisible(world->showNbTries());
}

void GraphicEngine::drawAbilities(UiManager& hud) {
    GombleEngine* engine = GombleEngine::getInstance();
    for (const auto& button : hud.mAbilityButtons) {
        button->enableInteractions(true);
        engine->addChild(button);
        hud.checkCharacter(button.get());
    }
    const Ref<PowerupContainer> menu = hud.mAbilityContainer;
    // The container is optional; the ability buttons above are added without it too.
    if (!menu) return;
    if (menu->isOpen) hud.openAbilityMenu();
    menu->setVisible(true);
    engine->addChild(menu);
}
