/*
 * Shows who fills the places at a staff blocker, and lets the player buy the free ones, ask
 * friends for them or pass the blocker. arrange() turns the blocker's staff list into _occupants
 * and _awaited, and the places are drawn from those two, so updateElements() calls it before
 * drawing. The same redraw follows the opening, the reading of the inbox and a purchase. The inbox
 * and the friends' pictures may answer late, so their callbacks are wrapped in whileAlive().
 */
#include "dialogs/staff_blocker_popup.h"

#include "dialogs/blocker.h"
#include "dialogs/friend_selector_popup.h"
#include "dialogs/popup_tools.h"
#include "dialogs/purchase.h"
#include "economy/family.h"
#include "economy/monetization_library.h"
#include "economy/staff_manager.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/value.h"
#include "server/login.h"
#include "server/staffing_transfer.h"
#include "social/social_network.h"
#include "story/mission_manager.h"

using namespace PopupTools;

namespace {

constexpr double ALONE = 160, BESIDE_THE_OTHER = 286;  // where the right button's frame stands

// Slots count from 0 here: slot 2 of "ui_popup_image_staff" is "ui_popup_image_staff2".
std::string numbered(const char* name, int slot) {
    return name + std::to_string(slot);
}

// For so many places at once.
MonetizationObject* entryFor(int places) {
    // Three places are one entry with its own price, not three times the entry for one.
    return forSale(MonetizationLibrary::STAFF_BLOCKER_UNLOCK + std::to_string(places));
}

// Without an entry the price is left blank.
void writePrice(PopupButton* button, int places) {
    const MonetizationObject* entry = entryFor(places);
    UIObjectSubType_Text* price = button ? button->findTextObject("txt_price") : nullptr;
    if (price) price->changeText(entry ? Value(entry->cost).text() : "");
}

}  // namespace

void StaffBlockerPopup::onDisplay() {
    Popup::onDisplay();
    // Done before the first drawing, so that whatever it changes in the staff is already seen.
    if (_blockerNode) StaffManager::getInstance().helpStaffBlocker(_blockerNode->blockerID);
    // Drawn at once from what is known, and again when the inbox has answered, so the player does
    // not look at an empty popup meanwhile.
    updateElements();
    // Friends may have come since the inbox was read.
    if (!Login::getInstance().isConnected()) return;
    StaffingTransfer::getInstance().getStaffing(whileAlive(this, [this] {
        // The popup may live on without being shown; then the next onDisplay() draws it.
        if (stage()) updateElements();
    }));
}

// The family comes first, each to his own place; friends take what is free.
void StaffBlockerPopup::arrange() {
    // Cleared first, so without a blocker every place is free and nobody is awaited.
    _occupants = {};
    _awaited.clear();
    const StaffBlocker* blocker =
        _blockerNode ? StaffManager::getInstance().getStaffBlockerWithID(_blockerNode->blockerID) : nullptr;
    if (!blocker) return;
    for (const std::string& id : blocker->staffList()) {
        // Positions count from 1 and 0 means not family, so position 1 goes to slot 0.
        if (const int position = familyPosition(id)) _occupants[position - 1] = id;
    }
    // A pass of its own, because a friend who stands earlier in the list could otherwise take a
    // family member's place. With a friend listed before the family's first, the family member
    // still gets slot 0 and the friend the next free one. Friends beyond the last free place are
    // not shown.
    for (const std::string& id : blocker->staffList()) {
        const auto free = std::ranges::find(_occupants, "");
        if (!familyPosition(id) && free != _occupants.end()) *free = id;
    }
    if (!blocker->checkStaffComplete()) _awaited = StaffManager::getInstance().awaitedAt(*blocker);
}

std::string StaffBlockerPopup::friendAt(int slot) const {
    if (!isFree(slot)) return _occupants[slot];
    // Free places and awaited friends are paired in order. If slots 0 and 2 are free, slot 2 has
    // one free place before it and gets _awaited[1]; when fewer friends were asked, nobody stands
    // there.
    const auto freeBefore = size_t(std::count(_occupants.begin(), _occupants.begin() + slot, ""));
    return freeBefore < _awaited.size() ? _awaited[freeBefore] : "";
}

// More friends may have been asked than there are places: all are counted, the first are named.
void StaffBlockerPopup::tellWhoIsAwaited() {
    constexpr size_t NAMED = 3;
    std::string names;
    for (size_t i = 0; i < std::min(NAMED, _awaited.size()); ++i)
        names += (i ? ", " : "") + SocialNetwork::getFriendFirstName(_awaited[i]);
    // Five friends asked make three names and " +2". The list is registered before the sentence
    // that follows is set.
    if (_awaited.size() > NAMED) names += " +" + std::to_string(_awaited.size() - NAMED);
    LocManager::getInstance().registerVar("awaitedStaff", names);
    say("txt_blocker_staff", _awaited.empty() ? "BlockerStaff" : "BlockerStaffAsked");
}

void StaffBlockerPopup::updateElements() {
    arrange();
    for (int slot = 0; slot < MAX_STAFF; ++slot) {
        // The family's picture and the friend's share a place, and one of the two is shown. A free
        // place counts as a friend's.
        const bool isFamily = familyPosition(_occupants[slot]);
        show(numbered("ui_popup_button_buy_friend", slot), isFree(slot));
        show(numbered("ui_popup_staff_bg_buy", slot), isFree(slot));
        show(numbered("ui_popup_image_staff", slot), !isFamily);
        show(numbered("ui_popup_image_char", slot), isFamily);
        show(numbered("ui_popup_staff_checkmark", slot), !isFree(slot));
        writePrice(findButton(numbered("ui_popup_button_buy_friend", slot)), 1);
        if (!isFamily) showFriend(slot);
    }

    // Used both as a yes or no for the buttons and as a number: with two places free, the skip
    // button shows the price of the entry for two.
    const int missing = int(std::ranges::count(_occupants, ""));
    tellWhoIsAwaited();
    show("ui_popup_button_invite", missing);
    show("staff_frame_btn_left", missing);
    show("ui_popup_button_skipall", missing);
    show("ui_popup_button_cheer", !missing);
    if (UIObjectSubType_Image* frame = findImageObject("staff_frame_btn_right")) {
        // The left button's frame is hidden when nobody is missing, so the right one moves to
        // where it stands alone.
        frame->setX(missing ? BESIDE_THE_OTHER : ALONE);
    }
    if (missing) writePrice(findButton("ui_popup_button_skipall"), missing);
    showBlocker(*this, "ui_popup_blocker_", MissionManager::shownAct().chapter);
}

// A free place shows nobody, or palely who has been asked; a friend's picture comes when it is there.
void StaffBlockerPopup::showFriend(int slot) {
    const std::string name = numbered("ui_popup_image_staff", slot);
    // Back to the empty picture first, since an earlier drawing may have left a friend's here.
    replaceImage(name, AssetManager::getInstance().ImportAsset(name).get());
    const std::string id = friendAt(slot);
    if (UIObjectSubType_Image* image = findImageObject(name))
        image->setAlpha(isFree(slot) && !id.empty() ? 0.5 : 1);
    if (id.empty()) return;
    SocialNetwork::getUserPicture(whileAlive(this,
                                             [=, this](const Ref<Bitmap>& picture) {
                                                 // By the time the picture comes, another drawing may
                                                 // have given the place to someone else, so it is
                                                 // asked again who stands there.
                                                 if (friendAt(slot) == id) replaceImage(name, picture.get());
                                             }),
                                  SocialNetwork::getUserData(id));
}

void StaffBlockerPopup::buyStaff(int slot) {
    // The range is checked first, because isFree() looks the slot up. A place that is taken is not
    // sold again.
    if (slot >= 0 && slot < MAX_STAFF && isFree(slot)) buyPlaces({slot});
}

void StaffBlockerPopup::buyAllStaff() {
    std::vector<int> free;
    for (int slot = 0; slot < MAX_STAFF; ++slot) {
        if (isFree(slot)) free.push_back(slot);
    }
    if (!free.empty()) buyPlaces(free);
}

void StaffBlockerPopup::buyPlaces(const std::vector<int>& slots) {
    if (!_blockerNode) return;
    // The slots and the blocker's id are copied, so the purchase fills the places it was made for
    // even if the popup has since turned to another blocker.
    const auto fill = [this, slots, blocker = _blockerNode->blockerID] {
        for (const int slot : slots) {
            // A paid place is filled in the name of the family member who belongs there, so
            // arrange() then treats it as family.
            StaffManager::getInstance().fillPaidStaffPosition(FAMILY[slot], blocker);
        }
        updateElements();
    };
    // The popup stays open, so that the player sees the places filled.
    buy({.entry = entryFor(int(slots.size())), .then = whileAlive(this, fill), .closesPopup = false});
}

void StaffBlockerPopup::askFriend() {
    // Friends can't be asked without a connection, so the popup gives way to reconnecting.
    if (!Login::getInstance().isConnected()) {
        popups().hidePopup();
        return engine().onFacebookReconnection();
    }
    auto* friends = as<MultiFriendSelectorPopup>(popups().getPopup(PopupManager::POPUP_STAFFING_FRIENDS));
    // The selector has to know the blocker before it is shown.
    if (friends && _blockerNode) friends->askAbout(_blockerNode->blockerID);
    popups().showPopup(PopupManager::POPUP_STAFFING_FRIENDS, {Value::List{"SelectAll"}});
}

void StaffBlockerPopup::clearBlocker() {
    // The popup closes even when there is no blocker to pass.
    if (_blockerNode) passBlocker(MissionManager::shownAct());
    popups().hidePopup();
}
