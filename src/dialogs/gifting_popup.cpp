/*
 * Fills the gifting popup and answers its buttons. On display the list is updated first and the
 * days are drawn after it, and drawing the days also claims and opens the present of today. The
 * button actions are free functions that giftingPopups() registers by name. Those that change a
 * row reach the list through the popup on display, so they do nothing while another popup is
 * there.
 */
#include "dialogs/gifting_popup.h"

#include "dialogs/gifting_list.h"
#include "dialogs/popup_tools.h"
#include "economy/abilities.h"
#include "economy/daily_reward_manager.h"
#include "economy/gifting_manager.h"
#include "engine/gomble_engine.h"
#include "popups/popup_group.h"
#include "screens/challenge_menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "server/data_layer.h"

Ref<ScrollableElement> GiftingPopup::createList(const Xml& node, bool horizontal, bool vertical) const {
    return make<GiftingList>(node, horizontal, vertical);
}

GiftingList* GiftingPopup::list() const {
    return as<GiftingList>(_scrollElement);
}

void GiftingPopup::onDisplay() {
    Popup::onDisplay();
    // Without a list the days stay undrawn and the reward of the day is not asked for either.
    if (!list()) return;
    list()->updateList();
    show("no_gifts", list()->numElements() == 0);
    showDays();
}

// To ask for the present of the day takes it, so it is opened at once.
void GiftingPopup::showDays() {
    DailyRewardManager* rewards = engine().EngineDailyRewardManager();
    if (!rewards) return;
    // Lives until the function returns, so it spans both the claim and the opening of the box.
    const DataLayer::Together together;  // that it was given, and what was in it
    const Ref<MysteryBox> box = rewards->checkForDailyReward();
    // At least 1, so a level of 0 still has a day to draw. With level 3, days 1 and 2 get the
    // checkmark, 4 and 5 the large gift with "?", and day 3 depends on the box.
    const int today = std::max(rewards->dailyRewardLevel(), 1);
    for (int day = 1; day < today; ++day) showDay(day, "gift_checkmark");
    for (int day = today + 1; day <= NB_GIFT_DAYS; ++day) showDay(day, "gift_large_gift", "?");
    if (!box || box->loots().empty()) return showDay(today, "gift_checkmark");

    DailyRewardManager::open(*box);
    // The first loot alone chooses the picture, while the number counts them all: three loots give
    // "+3". A type that belongs to no ability falls back to the bolt.
    const FamilyAbility* ability = findAbility(&FamilyAbility::lootKind, box->loots().front().type);
    showDay(today, std::string("gift_large_") + (ability ? ability->picture : "bolt"),
            "+" + std::to_string(box->loots().size()));
}

// An empty text, which is the default, hides the day's text object, as on days with a checkmark.
void GiftingPopup::showDay(int day, const std::string& picture, const std::string& text) {
    const std::string number = std::to_string(day);
    replaceImage("daily_image_" + number, findImageObject(picture));
    write("daily_text_" + number, text);
    show("daily_text_" + number, !text.empty());
}

using namespace PopupTools;

namespace {

GiftingList* shownList() {
    const auto* popup = as<GiftingPopup>(popups().getCurrentPopupDisplayed());
    return popup ? popup->list() : nullptr;
}

void actionGetGift(const ActionArgs& args) {
    if (GiftingList* list = shownList()) list->updateOpenedGift(args[1].integer());
}

// Row, friend and blocker follow args[0], which is not used here; with fewer than four arguments
// nothing happens.
void actionAcceptStaff(const ActionArgs& args) {
    GiftingList* list = shownList();
    if (list && args.size() > 3) list->updateStaffRequest(args[1].integer(), args[2].text(), args[3].text());
}

void actionGiftingPopupDismissed() {
    popups().hidePopup();
    if (screens()) screens()->setGiftingPopupDismissed(true);
}

// The dismissal runs first, so the popup is hidden and noted as dismissed before the window
// changes. mPreviousScreen becomes the chapter screen, whichever screen the popup was opened over.
void actionChallengeGo() {
    actionGiftingPopupDismissed();
    if (!screens()) return;
    auto* challenges = as<ChallengeMenuScreen>(screens()->getScreen(MenuScreenManager::SCREEN_CHALLENGE));
    if (!challenges) return;
    challenges->mPreviousScreen = screens()->getScreen(MenuScreenManager::SCREEN_CHAPTER);
    screens()->switchWindow(MenuScreenManager::SCREEN_CHALLENGE);
    challenges->waitForChallenges();
}

void actionSendGift() {
    popups().showPopup(PopupManager::POPUP_SENDGIFT_FRIEND, {Value::List{"SelectAll"}});
}

// Works only while the profile screen is the current one, because the receiver is that screen's
// mUserID.
void actionSendThankyouGift() {
    if (!screens()) return;
    MenuScreen* profile = screens()->getScreen(MenuScreenManager::SCREEN_PROFILEMENU);
    if (!profile || screens()->currentMenuScreen() != profile) return;
    GiftingManager::getInstance().donateGift({profile->mUserID});
}

}  // namespace

PopupGroup giftingPopups() {
    return {
        .kinds = {{PopupManager::POPUP_GIFTING, PopupGroup::create<GiftingPopup>}},
        .actions = {PopupGroup::action<actionGetGift>("actionGetGift"),
                    PopupGroup::action<actionAcceptStaff>("actionAcceptStaff"),
                    PopupGroup::action<actionChallengeGo>("actionChallengeGo"),
                    PopupGroup::action<actionSendGift>("actionSendGift"),
                    PopupGroup::action<actionSendThankyouGift>("actionSendThankyouGift"),
                    PopupGroup::action<actionGiftingPopupDismissed>("actionGiftingPopupDismissed")},
    };
}
