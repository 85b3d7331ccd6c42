// How the HUD comes to lie over a level.

#include "engine/gomble_engine.h"
#include "level/graphic_engine.h"
#include "level/world.h"
#include "play/played_level.h"
#include "play/ui_manager.h"
#include "story/unlock_manager.h"
#include "ui/ui_object_library.h"

// Fills the layer from back to front, since a later child lies over an earlier one: images, tries,
// abilities, then the other buttons. Bonus levels and test flights get neither ability buttons nor
// the background of their bar.
void UiManager::drawGameUI() {
    const bool hasAbilities = !isPlayed(PlayedLevel::Kind::Bonus) && !isPlayed(PlayedLevel::Kind::Built);
    // Over the level, but under popups and the menu that is still in sight.
    engine().addChildAt(_layer, engine().getChildIndex(engine().WorldGraphicEngine()) + 1);
    for (const Ref<UIObjectSubType_Image>& image : _imageObjects) {
        if (hasAbilities || image->name() != UIObjectLibrary::HUD_ABILITY_BAR_BACKGROUND)
            _layer->addChild(image);
    }
    _layer->addChild(_triesImage);
    _layer->addChild(triesText());
    if (hasAbilities) drawAbilities();
    for (const auto& button : mButtons) {
        button->enableInteractions(true);
        _layer->addChild(button);
    }
    UnlockManager* unlocks = engine().EngineUnlockManager();
    // Has to follow drawAbilities, which makes the menu visible and would undo the hiding. Without
    // an unlock manager the menu stays.
    if (unlocks && !unlocks->isCharacterUnlock(GombleEngine::CHARACTER_NAME_DAD))
        setAbilityMenuVisible(false);
    // The places to highlight depend on the zoom of the level now loaded.
    _tutorialHighlightHelper.updatePositions(_world->zoom());
}

void UiManager::drawAbilities() {
    for (const auto& button : mAbilityButtons) {
        button->enableInteractions(true);
        _layer->addChild(button);
        checkCharacter(button.get());
    }
    if (!mAbilityContainer) return;
    // The flag outlives a level, so a menu left open is opened again before it joins the layer.
    if (mAbilityContainer->isOpen) openAbilityMenu();
    mAbilityContainer->setVisible(true);
    _layer->addChild(mAbilityContainer);
}
