#include "animation/anim_engine.h"
#include "animation/animation_constants.h"
#include "economy/unlock_manager.h"
#include "engine/gomble_engine.h"
#include "hud/tutorial_manager.h"
#include "hud/ui_manager.h"
#include "popups/popup_manager.h"
#include "ui/ui_object_library.h"
#include "world/game_time.h"
#include "world/graphic_engine.h"
#include "world/world.h"

namespace {

// What a button of the HUD plays while its tutorial runs.
struct TutorialMove {
    const char *button, *tutorial, *event;
};
constexpr TutorialMove TUTORIAL_MOVES[] = {
    {UIObjectLibrary::IMG_TUTORIAL_ARROW_LAUNCH, "tutorial_arrow_launch", "launch"},
    {UIObjectLibrary::IMG_TUTORIAL_CURSOR_LAUNCH, "tutorial_arrow_launch", "launch"},
    {UIObjectLibrary::IMG_TUTORIAL_ARROW_POKE, "tutorial_arrow_poke", "poker"},
    {UIObjectLibrary::IMG_TUTORIAL_ARROW_RUB, "tutorial_arrow_rub", "rub"},
    {UIObjectLibrary::IMG_TUTORIAL_ARROW_ROTATE, "tutorial_arrow_rotate", "rotate"},
    {UIObjectLibrary::IMG_TUTORIAL_ARROW_SLIDE, "tutorial_arrow_slide", "slide"},
};

void playTutorial(const UIButton& button, const std::string& tutorial) {
    for (const TutorialMove& move : TUTORIAL_MOVES) {
        if (button.name() != move.button || tutorial != move.tutorial) continue;
        AnimEngine& animations = AnimEngine::getInstance();
        animations.setAnimObjectEvent(button.getAnimObject(),
                                      AnimationConstants::EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
        animations.setAnimObjectEvent(button.getAnimObject(), move.event);
    }
}

}  // namespace

void GraphicEngine::drawGameUI() {
    GombleEngine* engine = GombleEngine::getInstance();
    World* world = engine->EngineWorld();
    UiManager* hud = world->uiManager();
    if (!hud) return;
    const TutorialManager* tutorials = engine->EngineTutorialManager();
    const bool teaches = tutorials && tutorials->isTutorialRunning();
    const bool hasAbilities = engine->currentState() != GombleEngine::STATE_BONUS_LEVEL &&
                              engine->currentState() != GombleEngine::STATE_EDITOR;

    for (const Ref<UIObjectSubType_Image>& image : hud->imageObjects()) {
        if (hasAbilities || image->name() != UIObjectLibrary::HUD_ABILITY_BAR_BACKGROUND)
            engine->addChild(image);
    }
    if (hasAbilities) drawAbilities(*hud);
    for (const Ref<UIButton>& button : hud->buttons()) {
        if (teaches) playTutorial(*button, tutorials->currentTutorial());
        button->enableInteractions(true);
        engine->addChild(button);
    }

    PopupManager* popups = engine->EnginePopupManager();
    if (popups && popups->isPopupDelayed()) {
        popups->resumeDisplay();
        world->gameTime()->pausedStart();
    } else if (teaches) {
        hud->startTutorial();
    }
    UnlockManager* unlocks = engine->EngineUnlockManager();
    if (unlocks && !unlocks->isCharacterUnlock(GombleEngine::CHARACTER_NAME_DAD))
        hud->setAbilityMenuVisible(false);
    if (popups && (popups->mCurrentPopup || popups->mCurrentChildPopup)) popups->redrawCurrentPopups();

    if (engine->currentState() == GombleEngine::STATE_EDITOR) world->setShowNbTries(false);
    if (engine->currentState() == GombleEngine::STATE_STORY_LEVEL)
        hud->updateTutorialsOnResize(world->zoom());
    if (world->imageNbTries()) world->imageNbTries()->setVisible(world->showNbTries());
}

void GraphicEngine::drawAbilities(UiManager& hud) {
    GombleEngine* engine = GombleEngine::getInstance();
    for (const Ref<UIButton>& button : hud.abilityButtons()) {
        button->enableInteractions(true);
        engine->addChild(button);
        button->setVisible(true);
        hud.checkCharacter(button.get());
    }
    const Ref<UIObjectSubType_Common> container = hud.abilityContainer();
    if (!container) return;
    if (hud.isAbilityMenuOpen()) hud.openAbilityMenu();
    container->setVisible(true);
    engine->addChild(container);
}
