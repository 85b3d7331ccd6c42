// The abilities of the HUD: the bar, which shows the current character's, and the menu of
// them all in its place.

#include "economy/abilities.h"
#include "engine/gomble_engine.h"
#include "level/ability_manager.h"
#include "level/character.h"
#include "level/entity_manager.h"
#include "level/mouse_manager.h"
#include "level/world.h"
#include "play/hud_tools.h"
#include "play/tutorial_manager.h"
#include "play/ui_manager.h"
#include "server/data_layer.h"
#include "ui/ui_object_library.h"

namespace {

void showCount(UIButton& button, bool visible) {
    if (auto* count = button.findTextObject(UIObjectLibrary::HUD_ABILITY_TXT_ABILITY_AMOUNT))
        count->setVisible(visible);
    if (auto* badge = button.findImageObject(UIObjectLibrary::HUD_ABILITY_NUMBER)) badge->setVisible(visible);
}

}  // namespace

void UiManager::requestStartAbility(const std::string& ability) {
    if (AbilityManager* abilities = _world->abilityManager()) abilities->startAbility(ability);
}

void UiManager::pay(const FamilyAbility& ability) {
    ability.addCharges(-1);
    _paidAbility = &ability;
}

void UiManager::giveBackCharge() {
    const FamilyAbility* ability = std::exchange(_paidAbility, nullptr);
    const EntityManager* entities = _world->entityManager();
    const Character* character = entities ? entities->getLastCharacter() : nullptr;
    if (!ability) return;
    if (character && character->hasFailed()) {
        ability->addCharges(1);
        showCharges();
    }
    // That of the whole family is saved with the level that it skips.
    if (*ability->character) DataLayer::getInstance().save();
}

void UiManager::checkCharacter(UIButton* button) {
    const FamilyAbility* ability = findAbility(&FamilyAbility::hudButton, button->name());
    const bool isOwn =
        ability && *ability->character && ability->character == GombleEngine::CURRENT_CHARACTER;
    button->setVisible(isOwn);
    button->setMouseEnabled(true);
    if (!isOwn) return;
    if (auto* count = button->findTextObject(UIObjectLibrary::HUD_ABILITY_TXT_ABILITY_AMOUNT))
        count->changeText(chargesText(*ability));
    const AbilityManager* abilities = _world->abilityManager();
    if (abilities && abilities->isAbilityActive()) setAbilityButtonUsed(button);
}

void UiManager::setAbilityButtonUsed(UIButton* button) {
    button->setAlpha(PowerupContainer::USE_ABILITY_ALPHA);
    button->setMouseEnabled(false);
    showCount(*button, false);
}

void UiManager::showAbilityButtons() {
    for (const auto& button : mAbilityButtons) checkCharacter(button.get());
}

void UiManager::showBarBackground(bool visible) {
    if (auto* frame = findImageObject(UIObjectLibrary::HUD_ABILITY_BAR_BACKGROUND))
        frame->setVisible(visible);
}

void UiManager::openAbilityMenu() {
    if (mAbilityContainer) {
        mAbilityContainer->setVisible(true);
        mAbilityContainer->isOpen = true;
        mAbilityContainer->updatePowers();
    }
    for (const auto& button : mAbilityButtons) button->setVisible(false);
    showBarBackground(false);
}

void UiManager::closeAbilityMenu() {
    if (!mAbilityContainer || !mAbilityContainer->isOpen) return;
    if (MouseManager* mouse = engine().EngineMouseManager()) mouse->setUIPressed(false);
    mAbilityContainer->setVisible(false);
    mAbilityContainer->isOpen = false;
    showBarBackground(true);
    if (currentTutorial() != TutorialManager::TUTORIAL_NONE) mAbilityContainer->stopTutorialAnimations();
    showAbilityButtons();
}

void UiManager::setAbilityMenuVisible(bool visible) {
    if (mAbilityContainer) {
        mAbilityContainer->isOpen = true;
        mAbilityContainer->setVisible(visible);
    }
    for (const auto& button : mAbilityButtons) {
        if (!visible) button->setVisible(false);
        button->setAlpha(1);
        showCount(*button, true);
    }
    showBarBackground(visible);
}

void UiManager::showAbilitiesInFlight() {
    const AbilityManager* abilities = _world->abilityManager();
    if (!abilities || !mAbilityContainer) return;
    const bool canUseIt = abilities->checkNumPowerupsForCharacter() > 0 || abilities->isAbilityActive();
    if (GombleEngine::CURRENT_CHARACTER != GombleEngine::CHARACTER_NAME_DAD && canUseIt) {
        setAbilityMenuPartiallyVisible();
    } else {
        setAbilityMenuVisible(false);
    }
}

// The bar alone.
void UiManager::setAbilityMenuPartiallyVisible() {
    if (mAbilityContainer) mAbilityContainer->setVisible(false);
    showBarBackground(false);
    showAbilityButtons();
}

void UiManager::updateAbilityTextfield() {
    if (mAbilityContainer && !mAbilityContainer->visible()) showAbilityButtons();
}

void UiManager::showCharges() {
    if (mAbilityContainer && mAbilityContainer->visible()) mAbilityContainer->updatePowers();
    for (const auto& button : mAbilityButtons) {
        if (button->visible()) checkCharacter(button.get());
    }
}
