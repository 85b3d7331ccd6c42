/*
 * Builds a group of menu buttons from XML and keeps their look in step with the player's progress.
 * A button carries its chapter and act as arguments 1 and 2, and the methods for acts find their
 * button by these numbers. Locks, pepper counts, halos and portraits are changed on the buttons'
 * own pictures and texts. The portraits are collected while the buttons are made and attached
 * afterwards; the menu then takes them off when it hides and puts them back when it shows.
 */
#include "screens/chapter_container.h"

#include "animation/animation_constants.h"
#include "engine/gomble_engine.h"
#include "level/world.h"
#include "platform/find_named.h"
#include "player/saved_game.h"
#include "social/social_network.h"
#include "story/mission_manager.h"
#include "story/unlock_manager.h"
#include "story/unlockables.h"
#include "ui/text_objects.h"
#include "ui/ui_anchor_manager.h"
#include "ui/ui_object_library.h"

namespace {

// What a button of the second kind needs, and the two pictures that show until then.
struct Feature {
    const char* button;
    const char* unlockedBy;
    const char* locks[2];
};
// Two buttons may depend on the same element: building and the player's own levels both open with
// BUILD_EDITOR.
constexpr Feature FEATURES[] = {
    {UIObjectLibrary::CHAPTER_BUILD,
     UnlockableSocialElement::BUILD_EDITOR,
     {UIObjectLibrary::IMG_MAIN_MENU_BUILD_BUTTON_LOCK, UIObjectLibrary::IMG_MAIN_MENU_BUILD_LOCK}},
    {UIObjectLibrary::CHAPTER_MY_LEVELS,
     UnlockableSocialElement::BUILD_EDITOR,
     {UIObjectLibrary::IMG_MAIN_MENU_MY_LEVELS_BUTTON_LOCK, UIObjectLibrary::IMG_MAIN_MENU_OTHER_LOCK}},
    {UIObjectLibrary::CHAPTER_FEATURED,
     UnlockableSocialElement::FEATURED_MAP,
     {UIObjectLibrary::IMG_MAIN_MENU_FEATURED_BUTTON_LOCK, UIObjectLibrary::IMG_MAIN_MENU_OTHER_LOCK}},
    {UIObjectLibrary::CHAPTER_TOP_WEEKLY,
     UnlockableSocialElement::TOP_WEEKLY,
     {UIObjectLibrary::IMG_MAIN_MENU_TOPWEEKLY_BUTTON_LOCK, UIObjectLibrary::IMG_MAIN_MENU_OTHER_LOCK}},
};

constexpr int PEPPERS_PER_ACT = MissionManager::AMOUNT_LEVELS_PER_ACT * World::MAX_NUMBER_OF_PEPPERS;

// A missing argument counts as 0. Chapters and acts start at 1 and hideHalos asks for -1, so a
// button without numbers matches neither.
int number(UIButton& button, size_t place) {
    const ActionArgs& args = button.actionArgs();
    return place < args.size() ? args[place].integer() : 0;
}

bool isOfAct(UIButton& button, int chapter, int act) {
    return number(button, 1) == chapter && number(button, 2) == act;
}

UIObjectSubType_Image* haloOf(UIButton& button) {
    return button.findImageObject(UIObjectLibrary::CHAPTER_HALO);
}

}  // namespace

ChapterContainer::ChapterContainer(const Xml& node) : UIObjectSubType_Common(false, true) {
    setName(node.text("name"));
    setPosition(node.number("x"), node.number("y"));
    GombleEngine::sUIAnchorManager->createMenuScreenAnchorElement(
        this, node.text("anchor"), node.integer("offsetX"), node.integer("offsetY"));
    for (const Xml& part : node.children("subasset")) addChild(UIObjectSubType_Image::fromXML(part));
    // Taken after the pictures and before the texts and buttons, so this order of loops matters.
    // With three children so far it is 3, and a halo put there lies above the pictures but below
    // the first text.
    _haloPlace = numChildren();
    for (const Xml& part : node.children("TextField")) addChild(createTextObject(part));
    for (const Xml& part : node.children("Button")) {
        if (part.text("name") != UIObjectLibrary::CONTAINER_TWITTER_BUTTON) addButton(part);
    }
    // Has to wait until all buttons are in the list, since the portraits look up their button
    // there.
    appendFriendImages();
}

void ChapterContainer::addButton(const Xml& node) {
    const auto button = make<UIButton>(node);
    // Only a button with a frame picture gets a portrait. It takes its numbers from that same
    // button, which is why the later lookups by chapter and act find one and use it without a
    // test.
    if (auto* frame = button->findImageObject(UIObjectLibrary::CONTAINER_FRIEND_IMAGE))
        _friendImages.push_back(make<FriendImage>(frame, number(*button, 1), number(*button, 2)));
    _buttons.push_back(button);
    addChild(button);
}

void ChapterContainer::enableInteractions(bool enable) {
    for (const auto& button : _buttons) button->enableInteractions(enable);
}

void ChapterContainer::onDisplay() {
    const bool isConnected = SocialNetwork::isConnectedToFacebook();
    for (const auto& button : _buttons) button->showSocialState(isConnected);
}

UIButton* ChapterContainer::findButton(const std::string& name) const {
    return findNamed(_buttons, name);
}

// Gives the first button with these numbers, or null if the container has none, as with the group
// that leads to other screens.
UIButton* ChapterContainer::actButton(int chapter, int act) const {
    const auto found = std::find_if(_buttons.begin(), _buttons.end(),
                                    [&](const auto& button) { return isOfAct(*button, chapter, act); });
    return found == _buttons.end() ? nullptr : found->get();
}

void ChapterContainer::toggleLock(int chapter, int act, bool unlocked) {
    UIButton* button = actButton(chapter, act);
    if (!button) return;
    // Portrait frame and crown are left alone because FriendImage decides when they show. For the
    // rest one comparison does both cases: in an open act the bubble gives true == true and shows,
    // while a lock gives true == false and hides; in a closed act both results turn round.
    for (const auto& image : button->mSubAssetContainers_Image) {
        const std::string& name = image->name();
        if (name == UIObjectLibrary::CONTAINER_FRIEND_IMAGE || name == UIObjectLibrary::CONTAINER_CROWN_IMAGE)
            continue;
        // All others are the lock.
        image->setVisible(unlocked == (name == UIObjectLibrary::CONTAINER_BUBBLE_IMAGE));
    }
    if (auto* count = button->findTextObject(UIObjectLibrary::TXT_CONTAINER_BUBBLE_ENTRY)) {
        count->setVisible(unlocked);
        // The count is written anew at each call, also for a closed act, where it stays hidden.
        // Seven peppers caught read as "7/" and the total of the act.
        const int peppers = SavedGame::getInstance().getPeppersPerAct(chapter, act);
        count->changeText(std::to_string(peppers) + "/" + std::to_string(PEPPERS_PER_ACT));
    }
    // Both are needed to make a closed act deaf to presses: the first covers the button itself,
    // the second what lies inside it.
    button->setMouseEnabled(unlocked);
    button->setMouseChildren(unlocked);
}

// The halo lies behind all texts and buttons, and so beside its own in this container. It moves
// there when it first shows.
void ChapterContainer::showHalo(int chapter, int act) {
    for (const auto& button : _buttons) {
        UIObjectSubType_Image* halo = haloOf(*button);
        if (!halo) continue;
        // Asking for -1, -1 sends all halos this way, which is how hideHalos works.
        if (!isOfAct(*button, chapter, act)) {
            halo->setVisible(false);
            halo->animate(AnimationConstants::EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
            continue;
        }
        if (SavedGame::getInstance().isActCompleted(chapter, act)) continue;
        halo->setVisible(true);
        // Inside the button the halo's position is relative to it, so the button's own is added on
        // the move: a halo at 10 in a button at 100 goes to 110. After the move the button no
        // longer holds it, which keeps the offset from being added again at the next display.
        if (button->holds(halo)) {
            button->removeChild(halo);
            halo->SetPos(halo->GetPosX() + button->x(), halo->GetPosY() + button->y());
        }
        // Taken out first, so that the place is counted without the halo itself.
        removeChild(halo);
        addChildAt(halo, _haloPlace);
        halo->animate("rotate");
    }
}

void ChapterContainer::playUnlockAnim(int chapter, int act) {
    UIButton* button = actButton(chapter, act);
    // Nothing happens if there is no such button or it has no halo.
    if (UIObjectSubType_Image* halo = button ? haloOf(*button) : nullptr) halo->animate("act_unlock");
}

void ChapterContainer::appendFriendImages() {
    // The crown is looked up on the button and handed over each time, which also hides it until a
    // picture is shown.
    for (const auto& portrait : _friendImages) {
        UIButton* button = actButton(portrait->chapter(), portrait->act());
        portrait->setCrown(button->findImageObject(UIObjectLibrary::CONTAINER_CROWN_IMAGE));
        button->addChild(portrait);
    }
}

void ChapterContainer::removeFriendImages() {
    for (const auto& portrait : _friendImages)
        actButton(portrait->chapter(), portrait->act())->removeChild(portrait.get());
}

void ChapterContainer::toggleButtonLocks() {
    UnlockManager& rules = *engine().EngineUnlockManager();
    for (const Feature& feature : FEATURES) {
        UIButton* button = findButton(feature.button);
        if (!button) continue;
        // Asked once per feature and kept, as the question itself can unlock the element. Both
        // lock pictures and the sounds then follow the same answer.
        const bool isLocked = !rules.isSocialElementUnlock(feature.unlockedBy);
        button->setSoundsLocked(isLocked);
        for (const char* lock : feature.locks) {
            if (auto* image = button->findImageObject(lock)) image->setVisible(isLocked);
        }
    }
}
