/*
 * Puts the HUD into the display tree just above the level, then lets a waiting popup or, without
 * one, a running lesson take over. A later child lies over an earlier one, so the images go in
 * first, then the tries, the abilities and the other buttons. The state of the engine decides
 * whether abilities appear.
 */
#include "engine/gomble_engine.h"
#include "level/graphic_engine.h"
#include "level/world.h"
#include "play/game_time.h"
#include "play/tutorial_manager.h"
#include "play/ui_manager.h"
#include "popups/popup_manager.h"
#include "story/unlock_manager.h"
#include "ui/ui_object_library.h"

void GraphicEngine::drawGameUI() {
    World* world = engine().EngineWorld();
    UiManager* hud = world->uiManager();
    const TutorialManager* tutorials = engine().EngineTutorialManager();
    const bool teaches = tutorials && tutorials->isTutorialRunning();
    const bool hasAbilities = engine().currentState() != GombleEngine::STATE_BONUS_LEVEL &&
                              engine().currentState() != GombleEngine::STATE_EDITOR;

    // Over the level, but under popups and the menu that is still in sight.
    Sprite& layer = hud->layer();
    // The layer takes the place right after the level: with the level at index 2 it goes to 3, and
    // what lay there moves up.
    engine().addChildAt(&layer, engine().getChildIndex(this) + 1);
    for (const Ref<UIObjectSubType_Image>& image : hud->imageObjects()) {
        if (hasAbilities || image->name() != UIObjectLibrary::HUD_ABILITY_BAR_BACKGROUND)
            layer.addChild(image);
    }
    layer.addChild(world->imageNbTries());
    layer.addChild(world->txtNbTries());
    if (hasAbilities) drawAbilities(*hud);
    hud->playTutorialArrows();
    for (const auto& button : hud->mButtons) {
        button->enableInteractions(true);
        layer.addChild(button);
    }

    PopupManager* popups = engine().EnginePopupManager();
    // A delayed popup goes before a lesson. The clock then stands at zero, and the lesson isn't
    // started here even if one is running.
    if (popups && popups->isPopupDelayed()) {
        popups->resumeDisplay();
        world->gameTime()->pausedStart();
    } else if (teaches) {
        hud->startTutorial();
    }
    UnlockManager* unlocks = engine().EngineUnlockManager();
    if (unlocks && !unlocks->isCharacterUnlock(GombleEngine::CHARACTER_NAME_DAD))
        hud->setAbilityMenuVisible(false);

    if (engine().currentState() == GombleEngine::STATE_EDITOR) world->setShowNbTries(false);
    if (engine().currentState() == GombleEngine::STATE_STORY_LEVEL) {
        hud->updateTutorialArrowsOnResize(world->zoom());
        hud->updateTutorialHighlightsOnResize(world->zoom());
    }
    // Comes after the editor has switched the flag off, so there it passes on false.
    world->setShowNbTries(world->showNbTries());
}

void GraphicEngine::drawAbilities(UiManager& hud) {
    for (const auto& button : hud.mAbilityButtons) {
        button->enableInteractions(true);
        hud.layer().addChild(button);
        hud.checkCharacter(button.get());
    }
    const Ref<PowerupContainer> menu = hud.mAbilityContainer;
    if (!menu) return;
    // A menu that was open in the level before comes back open; the flag is read before the menu
    // is attached.
    if (menu->isOpen) hud.openAbilityMenu();
    menu->setVisible(true);
    hud.layer().addChild(menu);
}
