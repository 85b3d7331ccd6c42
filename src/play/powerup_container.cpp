/*
 * Builds the ability menu from its XML node and keeps it in step with the game. updatePowers()
 * works out who is unlocked, then sets pictures, locks and charges, and lets a running lesson
 * override the result. The arrows are handled separately, by updateTutorialArrows() and
 * stopTutorialAnimations(). Buttons are found by the names in the ABILITIES table, and an ability
 * whose button the data lacks is passed over.
 */
#include "play/powerup_container.h"

#include "economy/abilities.h"
#include "engine/gomble_engine.h"
#include "platform/find_named.h"
#include "play/hud_tools.h"
#include "play/played_level.h"
#include "play/tutorial_manager.h"
#include "story/unlock_manager.h"
#include "ui/ui_anchor_manager.h"
#include "ui/ui_object_library.h"

namespace {

// A part that the data lacks is left out.
void show(UIObject& button, const char* part, bool visible) {
    if (UIObjectSubType_Image* image = button.findImageObject(part)) image->setVisible(visible);
}

void showPicture(UIObject& button, bool visible) {
    if (Bitmap* picture = button.getBitmap()) picture->setVisible(visible);
}

}  // namespace

PowerupContainer::PowerupContainer(const Xml& node, UiManager* hud) : UIObjectSubType_Common(false, true) {
    setPosition(node.number("x"), node.number("y"));
    setName(node.text("name"));
    if (UIAnchorManager* anchors = GombleEngine::sUIAnchorManager.get()) {
        anchors->createMenuScreenAnchorElement(this, node.text("anchor"), node.integer("offsetX"),
                                               node.integer("offsetY"));
    }
    for (const Xml& image : node.children("Image")) _images.push_back(UIObjectSubType_Image::fromXML(image));
    for (const Xml& button : node.children("Button")) {
        _buttons.push_back(make<HudButton>(button, hud));
        // Badges and locks wait for updatePowers().
        for (const auto& part : _buttons.back()->mSubAssetContainers_Image) part->setVisible(false);
    }
    // Images become children before buttons, whatever their order in the data.
    for (const auto& image : _images) addChild(image);
    for (const auto& button : _buttons) {
        button->enableInteractions(true);
        addChild(button);
    }
}

void PowerupContainer::updatePowers() {
    // All answers first: unlocking somebody may bring us here again.
    UnlockManager* unlocks = engine().EngineUnlockManager();
    bool isUnlocked[std::size(ABILITIES)];
    for (size_t i = 0; i < std::size(ABILITIES); ++i) {
        const std::string character = ABILITIES[i].character;
        // Dad's ability never shows as locked in this menu, even while the unlock manager would
        // say otherwise.
        const bool mayBeLocked = !character.empty() && character != GombleEngine::CHARACTER_NAME_DAD;
        isUnlocked[i] = !mayBeLocked || !unlocks || unlocks->isCharacterUnlock(character);
        // An ability without a character would count as unlocked by the line above. It belongs to
        // no one and is open in story levels alone, so a bonus level or a challenge shows its
        // lock.
        if (character.empty()) isUnlocked[i] = isPlayed(PlayedLevel::Kind::Story);
    }

    for (size_t i = 0; i < std::size(ABILITIES); ++i) {
        const FamilyAbility& ability = ABILITIES[i];
        HudButton* button = findButton(ability.menuButton);
        if (!button) continue;
        showPicture(*button, isUnlocked[i]);
        show(*button, ability.menuLock, !isUnlocked[i]);
        show(*button, UIObjectLibrary::HUD_ABILITY_NUMBER, isUnlocked[i]);
        if (UIObjectSubType_Text* count = button->findTextObject(ability.menuCount)) {
            count->setVisible(isUnlocked[i]);
            count->changeText(chargesText(ability));
        }
        if (isUnlocked[i]) button->removeTooltipListeners();
        // Who is locked can be pressed, to be unlocked; but no other level can be skipped.
        if (!*ability.character) button->setMouseEnabled(isUnlocked[i]);
    }
    // During a lesson the taught button alone keeps its input, and all counts vanish again. This
    // has to follow the loop above, which has just made them visible.
    const FamilyAbility* taught = findTaughtAbility(currentTutorial());
    if (!taught) return;
    setTutorialInput(false, findButton(taught->menuButton));
    for (const FamilyAbility& ability : ABILITIES) {
        HudButton* button = findButton(ability.menuButton);
        if (!button) continue;
        show(*button, UIObjectLibrary::HUD_ABILITY_NUMBER, false);
        if (UIObjectSubType_Text* count = button->findTextObject(ability.menuCount)) count->setVisible(false);
    }
}

void PowerupContainer::updateTutorialArrows() {
    const std::string tutorial = currentTutorial();
    for (const FamilyAbility& ability : ABILITIES) {
        HudButton* arrow = findButton(ability.menuArrow);
        if (!arrow) continue;
        // Every lesson begins with dad.
        const bool isChosen = ability.character == GombleEngine::CURRENT_CHARACTER &&
                              ability.character != std::string(GombleEngine::CHARACTER_NAME_DAD);
        const bool points = ability.isTaughtBy(tutorial) && !isChosen;
        arrow->setVisible(points);
        if (points) arrow->animate("bouncy");
    }
}

void PowerupContainer::stopTutorialAnimations() {
    for (const FamilyAbility& ability : ABILITIES) {
        // Ends the bouncing only; whether an arrow is visible is up to updateTutorialArrows().
        if (HudButton* arrow = findButton(ability.menuArrow)) clearAnimations(*arrow);
    }
}

void PowerupContainer::setTutorialInput(bool enabled, UIButton* keep) {
    setInput(_buttons, enabled, keep);
}

// The first button that has such a text wins, in the order of the data; null if none has.
UIObjectSubType_Text* PowerupContainer::findTextObject(const std::string& name) const {
    for (const auto& button : _buttons) {
        if (UIObjectSubType_Text* text = button->findTextObject(name)) return text;
    }
    return nullptr;
}

HudButton* PowerupContainer::findButton(const std::string& name) const {
    return findNamed(_buttons, name);
}

void PowerupContainer::cleanUp() {
    // The parts are cleaned up after the container itself, and both lists keep their entries.
    UIObjectSubType_Common::cleanUp();
    for (const auto& image : _images) image->cleanUp();
    for (const auto& button : _buttons) button->cleanUp();
}
