/*
 * Turns a press on a HUD button into what its name calls for: leaving the level, uploading a built
 * one, or using an ability from the bar or the menu. The press is first reported to the mouse
 * manager as one of the UI. An ability is looked up by the button's name and must pass canStart;
 * then it is either paid for or moves its lesson on, and at last its start is requested from the
 * HUD.
 */
#include "play/hud_button.h"

#include "economy/abilities.h"
#include "editor/editor_world.h"
#include "engine/gomble_engine.h"
#include "level/ability_manager.h"
#include "level/character.h"
#include "level/entity_manager.h"
#include "level/mouse_manager.h"
#include "level/world.h"
#include "play/play_session.h"
#include "play/tutorial_manager.h"
#include "play/ui_manager.h"
#include "popups/popup_manager.h"
#include "story/unlock_manager.h"
#include "ui/touch_area.h"
#include "ui/ui_object_library.h"

namespace {

void setUIPressed(bool pressed) {
    if (MouseManager* mouse = engine().EngineMouseManager()) mouse->setUIPressed(pressed);
}

AbilityManager* abilities() {
    return engine().EngineWorld()->abilityManager();
}

Character* character() {
    const EntityManager* entities = engine().EngineWorld()->entityManager();
    return entities ? entities->getLastCharacter() : nullptr;
}

bool isTaught(const FamilyAbility& ability) {
    const TutorialManager* tutorials = engine().EngineTutorialManager();
    return tutorials && ability.isTaughtBy(tutorials->currentTutorial());
}

// Whether it can start now. Without charges it offers some.
bool canStart(const FamilyAbility& ability) {
    // An ability that is running, or abilities being disabled, refuse without a popup.
    if (abilities()->isAbilityActiveByName(ability.name) || abilities()->areAbilitiesDisable()) return false;
    // In its own lesson an ability may start with 0 charges, as the callers don't charge for it
    // then.
    if (ability.charges() > 0 || isTaught(ability)) return true;
    engine().EnginePopupManager()->showPopup(PopupManager::POPUP_ADD_ABILITY, {ability.name});
    return false;
}

}  // namespace

HudButton::HudButton(const Xml& node, UiManager* hud) : AnimatedButton(node), _hud(hud) {}

void HudButton::onMouseDown(Event&) {
    if (!engine().inputEnabled() || !mouseEnabled()) return;
    const PopupManager* popups = engine().EnginePopupManager();
    // Under a popup the press does nothing here: it is neither reported as the UI's nor acted on.
    if (!popups || !popups->isPopupShown()) {
        setUIPressed(true);
        press();
    }
    if (name() == UIObjectLibrary::TRASH_BUTTON) MouseManager::overTrash = true;
}

void HudButton::press() {
    if (isBackButton()) {
        // A test flight ends at once, or it might still be won.
        if (isPlayed(PlayedLevel::Kind::Built)) _hud->world()->setState(World::STATE_CLOSED);
        if (abilities()) abilities()->stopAllAbilities();
    }
    // The back button and the ability buttons answer with sound and animation here. The rest, such
    // as the load button, go straight to their action.
    const bool answers = isBackButton() || findAbility(&FamilyAbility::menuButton, name()) ||
                         findAbility(&FamilyAbility::hudButton, name());
    if (!answers) return doUIButtonAction();
    playOnClickSound();
    animateUIButtonFeedback();
}

void HudButton::onMouseUp(Event&) {
    setUIPressed(false);
}

void HudButton::onClick(Event& event) {
    if (as<TouchArea>(event.target)) onMouseDown(event);
}

bool HudButton::isBackButton() const {
    return name() == UIObjectLibrary::HUD_BACK_BUTTON;
}

void HudButton::doUIButtonAction() {
    if (isBackButton()) {
        // The level is about to go, so the press is ended here without waiting for the pointer to
        // come up.
        setUIPressed(false);
        return engine().EngineSession()->back();
    }
    if (name() == UIObjectLibrary::LOAD_BUTTON) return uploadWorld(*_hud->world());
    // Names of the menu are tried before those of the bar. An entry with an empty character name
    // belongs to nobody in the family and skips the level.
    if (const FamilyAbility* own = findAbility(&FamilyAbility::menuButton, name()))
        return *own->character ? chooseCharacter(*own) : skipLevel(*own);
    if (const FamilyAbility* own = findAbility(&FamilyAbility::hudButton, name())) useAbility(*own);
}

void HudButton::useAbility(const FamilyAbility& ability) {
    if (!canStart(ability)) return;
    if (isTaught(ability)) {
        // A lesson either ends with this press or goes on with a tap in the level, which needs the
        // input unlocked. Nothing is paid in both cases.
        ability.barEndsLesson ? engine().EngineTutorialManager()->stopTutorial() : letPlayerTap();
    } else {
        _hud->pay(ability);
    }
    _hud->requestStartAbility(ability.name);
    _hud->setAbilityButtonUsed(this);
}

// Whoever is locked can be had here, too.
void HudButton::chooseCharacter(const FamilyAbility& ability) {
    UnlockManager* unlocks = engine().EngineUnlockManager();
    if (unlocks && !unlocks->isCharacterUnlock(ability.character)) {
        return engine().EnginePopupManager()->showPopup(
            PopupManager::POPUP_CHAR_UNLOCK, {this, unlocks->getUnlockableCharacter(ability.character)});
    }
    // The choice holds even if the ability can't start: without charges the player still gets the
    // character, and one already in the level changes its looks at once.
    GombleEngine::CURRENT_CHARACTER = ability.character;
    if (Character* launched = character()) launched->SwitchCharacterAssets(ability.character);
    if (!canStart(ability)) return;

    _hud->closeAbilityMenu();
    if (!isTaught(ability)) {
        _hud->pay(ability);
    } else if (ability.menuEndsLesson) {
        engine().EngineTutorialManager()->stopTutorial();
    } else {
        letPlayerTap();
        // The lesson isn't over, so its next hole is shown, or the highlight goes away if there is
        // none.
        _hud->showNextTutorialHighlight(engine().EngineTutorialManager()->currentTutorial());
    }
    _hud->requestStartAbility(ability.name);
    // Comes after paying, so that the text can show the charges that are left.
    _hud->updateAbilityTextfield();
}

// The lesson goes on in the level.
void HudButton::letPlayerTap() {
    // The level takes input again while the ability buttons stop doing so, which leaves the tap in
    // the level as the next step.
    if (MouseManager* mouse = engine().EngineMouseManager()) mouse->setInputLock(false);
    _hud->setTutorialInput(false);
}

void HudButton::skipLevel(const FamilyAbility& ability) {
    // The kind of level is asked first; otherwise a player without charges would be offered some
    // where skipping isn't possible.
    if (!isPlayed(PlayedLevel::Kind::Story) || !canStart(ability)) return;
    _hud->pay(ability);
    // Just the flag is cleared. The HUD reads it when it is drawn for the next level and would
    // open the menu again.
    if (_hud->mAbilityContainer) _hud->mAbilityContainer->isOpen = false;
    _hud->requestStartAbility(ability.name);
}
